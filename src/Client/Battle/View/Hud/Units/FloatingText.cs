namespace Yorunami.Client;

/// <summary>A number or a word that pops up on a unit, stays and rises away.</summary>
public sealed class FloatingText : Moment
{
    [Wired] public Text words = null!;

    private readonly List<FloatingText> copies = [];

    /// <summary>Shows a copy of this text, which itself stays unseen. Copies are used again.</summary>
    public void ShowCopy(string text, Vector3 stagePoint, Vector2 offset)
    {
        var copy = copies.Find(static each => !each.IsPlaying);
        if (copy == null) copy = AddCopy();
        copy.words.Value = text;
        copy.Transform.PlaceOver(stagePoint, offset);
        copy.Owner.BringToFront();
        copy.Play();
    }

    public FloatingText AddCopy()
    {
        copies.Add(Owner.Copy(Owner.Parent).Get<FloatingText>()!);
        return copies[^1];
    }
}
