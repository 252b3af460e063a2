namespace Yorunami.Client;

/// <summary>What a touch does. The name of a touch event ends in one of these names.</summary>
public enum ETouchType
{
    TOUCH_DOWN = 1,
    TOUCH_UP,
    TOUCH_OUT,
}
