namespace Yorunami.Client;

/// <summary>A new class is celebrated: the old emblem breaks into the next. Its clip ends it, or a tap.</summary>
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

    private void End() => Owner.SetActive(false);
}
