namespace Yorunami.Client;

/// <summary>The battle's boxes fall in side by side and burst open, one after the other.</summary>
public sealed class BoxOpening : Component
{
    public const float Seconds = 2.08f;

    /// <summary>Between the first box and the last, however many there are.</summary>
    private const float LongestSpread = 0.4f, SecondsApart = 0.13f;

    [Wired] public SceneObject row = null!;
    [Wired] public Template boxTemplate = null!;

    public void Open(List<TreasureBoxData> boxes)
    {
        Owner.SetActive(true);
        UiSound.Play("_42_BoxOpen");
        var gap = Math.Min(SecondsApart, LongestSpread / boxes.Count);
        foreach (var (index, box) in boxes.Index()) boxTemplate.Copy(row).Get<OpeningBox>()!.Open(box, index * gap);
    }
}
