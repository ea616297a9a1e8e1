#pragma once

namespace sod {

/// How far a generation has come. The generator writes it while a menu reads it.
class GenerationProgress {
public:
    /// The running pass's text, with its own progress in place of a percent sign.
    std::string Message() const;
    void SetMessage(std::string message);

    /// The progress of the running pass, from 0 to 1.
    double Value() const { return _value; }
    void Set(double value) { _value.store(Clamp(value, 0, 1), std::memory_order_relaxed); }
    void SetFraction(double done, double total) { Set(total > 0 ? done / total : 0); }
    /// The progress of the whole generation, from 0 to 1.
    double TotalProgress() const;

    void Start(double weight);
    void End();

    std::atomic<double> TotalWeight = 0;
    std::atomic<double> CurrentPassWeight = 1;

private:
    mutable std::mutex _lock;
    std::string _message;
    std::atomic<double> _value = 0;
    double _totalProgress = 0;
};

} // namespace sod
