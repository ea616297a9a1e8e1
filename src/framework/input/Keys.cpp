/*
 * Gives a key's name as text by way of a macro that turns each listed enumerator into a case
 * returning its own spelling, so the text can't drift from the enumerator it stands for.
 */
#include "framework/input/Keys.h"

namespace sod {

// The view points at a string literal, so it stays valid for the whole run. The text is the
// enumerator, not the character typed: `Keys::D0` gives "D0".
std::string_view KeyName(Keys key) {
#define KEY(name)                                                                                                      \
    case Keys::name:                                                                                                   \
        return #name;
    // clang-format off
    switch (key) {
    // With no default label, a compiler that warns about switches can report an enumerator missing
    // here. A name listed twice doesn't compile.
    KEY(None) KEY(Back) KEY(Tab) KEY(Enter) KEY(Pause) KEY(CapsLock)
    KEY(Escape) KEY(Space) KEY(PageUp) KEY(PageDown) KEY(End) KEY(Home)
    KEY(Left) KEY(Up) KEY(Right) KEY(Down) KEY(PrintScreen) KEY(Insert)
    KEY(Delete) KEY(D0) KEY(D1) KEY(D2) KEY(D3) KEY(D4)
    KEY(D5) KEY(D6) KEY(D7) KEY(D8) KEY(D9) KEY(A)
    KEY(B) KEY(C) KEY(D) KEY(E) KEY(F) KEY(G)
    KEY(H) KEY(I) KEY(J) KEY(K) KEY(L) KEY(M)
    KEY(N) KEY(O) KEY(P) KEY(Q) KEY(R) KEY(S)
    KEY(T) KEY(U) KEY(V) KEY(W) KEY(X) KEY(Y)
    KEY(Z) KEY(LeftWindows) KEY(RightWindows) KEY(Apps) KEY(NumPad0) KEY(NumPad1)
    KEY(NumPad2) KEY(NumPad3) KEY(NumPad4) KEY(NumPad5) KEY(NumPad6) KEY(NumPad7)
    KEY(NumPad8) KEY(NumPad9) KEY(Multiply) KEY(Add) KEY(Separator) KEY(Subtract)
    KEY(Decimal) KEY(Divide) KEY(F1) KEY(F2) KEY(F3) KEY(F4)
    KEY(F5) KEY(F6) KEY(F7) KEY(F8) KEY(F9) KEY(F10)
    KEY(F11) KEY(F12) KEY(F13) KEY(F14) KEY(F15) KEY(NumLock)
    KEY(Scroll) KEY(LeftShift) KEY(RightShift) KEY(LeftControl) KEY(RightControl) KEY(LeftAlt)
    KEY(RightAlt) KEY(OemSemicolon) KEY(OemPlus) KEY(OemComma) KEY(OemMinus) KEY(OemPeriod)
    KEY(OemQuestion) KEY(OemTilde) KEY(OemOpenBrackets) KEY(OemPipe) KEY(OemCloseBrackets) KEY(OemQuotes)
    KEY(OemBackslash)
    }
    // clang-format on
#undef KEY
    // Reached only by a number cast to `Keys` that has no case above; the view is then empty.
    return {};
}

} // namespace sod
