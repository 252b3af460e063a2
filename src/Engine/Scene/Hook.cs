/*
 * Names component methods; StepList prefixes "On", so Frame finds OnFrame.
 */
namespace Yorunami.Engine;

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
