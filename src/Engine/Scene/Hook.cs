namespace Yorunami.Engine;

/// <summary>The moments at which the engine calls a component.</summary>
internal enum Hook
{
    Created,
    Enabled,
    Started,
    FixedStep,
    Frame,
    LateFrame,
    Paused,
    Resumed,
    Disabled,
    Destroyed,
}
