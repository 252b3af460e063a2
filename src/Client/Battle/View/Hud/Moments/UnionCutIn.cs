namespace Yorunami.Client;

/// <summary>Shows the faces of a union skill's members side by side, and the skill's name below them.</summary>
public sealed class UnionCutIn : Moment
{
    private const float WindowStep = 346, FullSizeWindows = 3, MiddleScale = 1.06f, DropGap = 0.08f;

    [Wired] public List<CutInWindow> windows = [];
    [Wired] public Text title = null!;

    public void Show(BattleCombinationHero union)
    {
        title.Value = union.combinationName;
        BattleSounds.Play(BattleSounds.Union);
        Play();

        var count = Math.Min(union.Members.Count, windows.Count);
        var scale = Math.Min(1, FullSizeWindows / count);
        foreach (var (index, window) in windows.Index())
        {
            window.Owner.SetActive(index < count);
            if (index >= count) continue;

            // The outer windows drop before the inner ones, and of each pair the left one first.
            var fromMiddle = index - (count - 1) / 2f;
            var pairsBefore = (count - 1) / 2f - Math.Abs(fromMiddle);
            var windowsBefore = 2 * pairsBefore + (fromMiddle > 0 ? 1 : 0);
            var x = fromMiddle * WindowStep * scale;
            window.Drop(union.Members[index].unitData, x, fromMiddle == 0 ? MiddleScale : scale, DropGap * windowsBefore);
        }
    }
}
