namespace Yorunami.Engine;

/// <summary>
/// The keys to which the engine listens. Letters come as typed text; the four here are for shortcuts with Control.
/// </summary>
public enum Key
{
    Escape,
    Enter,
    Tab,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    Shift,
    Control,
    A,
    C,
    V,
    X,
}
