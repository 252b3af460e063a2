namespace Yorunami.Client;

/// <summary>Colours the words below it for the ticket that they lie on.</summary>
public sealed class TicketInk : Component
{
    [Wired] public List<Text> minor = [];
    [Wired] public Image marks = null!;

    public void OnPaper(bool isSpent = false)
    {
        marks.Color = Palette.Lilac;
        foreach (var text in Owner.GetAllInTree<Text>(includeInactive: true))
            text.Color = isSpent || minor.Contains(text) ? Palette.InkMinor : Palette.Ink;
        minor.ForEach(text => text.Style = text.Style with { Bold = false });
    }

    public void OnCoral()
    {
        foreach (var text in Owner.GetAllInTree<Text>(includeInactive: true))
            text.Style = text.Style with { Rim = text.Style.Size < TextSize.Large ? 3 : 4, RimColor = Palette.SignalLip };
    }
}
