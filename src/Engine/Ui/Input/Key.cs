namespace Yorunami.Engine;

/// <summary>The keys that the engine listens to. Letters arrive as typed text; the four here are for shortcuts.</summary>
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
