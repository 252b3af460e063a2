namespace Yorunami.Client;

/// <summary>The names end the names of touch events.</summary>
public enum ETouchType
{
    TOUCH_DOWN = 1,
    TOUCH_UP,
    TOUCH_OUT,
}
