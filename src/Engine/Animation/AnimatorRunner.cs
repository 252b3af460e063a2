/*
 * Steps the registered animators in the animation phase of a frame.
 */
namespace Yorunami.Engine;

internal sealed class AnimatorRunner : RunningSet<AnimatorBase>
{
    public AnimatorRunner() => RunIn(FramePhase.Animation, () => ForEach(animator => animator.Step()));
}
