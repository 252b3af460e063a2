namespace Yorunami.Client;

/// <summary>Shows a disc as a record without its sleeve.</summary>
public sealed class DiscRecord : Component
{
    [Wired] public GameImage disc = null!, genre = null!;

    public void Show(MDisc? master)
    {
        Owner.SetActive(master is not null);
        if (master is null) return;
        UIIconFactory.GetDiscIconOfPack(master, disc);
        UIIconFactory.GetDiscGenreIcon(master, genre);
    }
}
