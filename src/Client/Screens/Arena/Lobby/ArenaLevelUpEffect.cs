namespace Yorunami.Client;

/// <summary>Celebrates the player's rise to a new arena class: the old emblem breaks, and the new one appears.</summary>
public sealed class ArenaLevelUpEffect : Component
{
    [Wired] public List<GameImage> halves = [];
    [Wired] public GameImage emblem = null!;
    [Wired] public Text classTxt = null!;

    public void Play(ArenaPlayerData risen)
    {
        Owner.SetActive(true);
        foreach (var half in halves) UIIconFactory.GetArenaClassIcon(risen.arenaClass - 1, half);
        UIIconFactory.GetArenaClassIcon(risen.arenaClass, emblem);
        classTxt.Value = risen.ClassName;
        UiSound.Play("54_ClassUp");
    }

    // Called by a tap, and at the end of the animation.
    private void End() => Owner.SetActive(false);
}
