namespace Yorunami.Client;

/// <summary>A disc's bare record, with the sign of its genre on the label.</summary>
public sealed class DiscRecord : Component
{
    [Wired] public GameImage disc = null!, genre = null!;

    /// <summary>None hides it.</summary>
    public void Show(MDisc? master)
    {
        Owner.SetActive(master is not null);
        if (master is null) return;
        UIIconFactory.GetDiscIconOfPack(master, disc);
        UIIconFactory.GetDiscGenreIcon(master, genre);
    }
}
