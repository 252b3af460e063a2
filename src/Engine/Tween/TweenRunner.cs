/*
 * Once a frame, in the tween phase, updates the enlisted tweens, then drops those that are done or
 * belong to a sequence, which seeks its parts itself.
 */
namespace Yorunami.Engine;

/// <summary>Updates all tweens in order of creation, so that the youngest of several on the same value wins.</summary>
internal sealed class TweenRunner : HostService
{
    private readonly List<Tween> tweens = [];

    public TweenRunner() => RunIn(FramePhase.Tweens, Update);

    public IEnumerable<Tween> Running => tweens.Where(tween => !tween.IsDone);

    public void Enlist(Tween tween)
    {
        if (!tween.IsEnlisted) tweens.Add(tween);
        tween.IsEnlisted = true;
    }

    public void KillWhere(Predicate<Tween> condition) => tweens.FindAll(condition).ForEach(tween => tween.Kill());

    private void Update()
    {
        // The count is taken first, so a tween that a callback enlists during this loop waits for
        // the next frame.
        for (int i = 0, count = tweens.Count; i < count; i++)
            if (!tweens[i].IsInSequence) Update(tweens[i]);

        // A tween that its own callback has restarted isn't done here, so it stays.
        foreach (var tween in tweens) tween.IsEnlisted = !tween.IsDone && !tween.IsInSequence;
        tweens.RemoveAll(static tween => !tween.IsEnlisted);
    }

    private void Update(Tween tween)
    {
        try
        {
            tween.Update(Host.Clock);
        }
        catch (Exception error)
        {
            tween.Kill();
            EngineLog.Exception(error, tween);
        }
    }
}
