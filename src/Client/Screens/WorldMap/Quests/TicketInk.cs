namespace Yorunami.Client;

/// <summary>Colours all texts inside its object, so that they can be read on the ticket beneath them.</summary>
public sealed class TicketInk : Component
{
    [Wired] public List<Text> minor = [];
    [Wired] public Image swords = null!;

    /// <param name="isComplete">Whether the ticket's quest can't be cleared any more.</param>
    public void ColourForPaper(bool isComplete = false)
    {
        swords.Color = Palette.Lilac;
        foreach (var text in Owner.GetAllInTree<Text>(includeInactive: true))
            text.Color = isComplete || minor.Contains(text) ? Palette.InkMinor : Palette.Ink;
        minor.ForEach(text => text.Style = text.Style with { Bold = false });
    }

    public void ColourForCoral()
    {
        foreach (var text in Owner.GetAllInTree<Text>(includeInactive: true))
        {
            var rim = text.Style.Size < TextSize.Large ? 3 : 4;
            text.Style = text.Style with { Rim = rim, RimColor = Palette.SignalLip };
        }
    }
}
