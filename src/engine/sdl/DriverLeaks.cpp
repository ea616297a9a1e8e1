// The GL driver is unloaded when the window closes, and its globals go with it, so what they held looks leaked to the
// address sanitizer. Only allocations made by code that is no longer loaded are excused, and ours always is.
#if __has_feature(address_sanitizer)

extern "C" const char* __lsan_default_suppressions() {
    return "leak:<unknown module>\n";
}

#endif
