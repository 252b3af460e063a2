namespace Yorunami.Engine;

/// <summary>The places in a frame at which a <see cref="HostService"/> can work, in their order.</summary>
public enum FramePhase
{
    /// <summary>After the clocks, before posted actions and start steps.</summary>
    Input,

    /// <summary>After the frame steps, before routines.</summary>
    UiEvents,

    /// <summary>After routines and delayed calls.</summary>
    Tweens,

    /// <summary>After the tweens, before the late steps. Here the animators play their clips.</summary>
    Animation,

    /// <summary>After the late steps, before the removal of what was destroyed.</summary>
    Scrolling,

    Layout,

    /// <summary>Before the routines that wait for the end of the frame.</summary>
    Drawing,

    /// <summary>Last of all, after a scene switch.</summary>
    Housekeeping,
}
