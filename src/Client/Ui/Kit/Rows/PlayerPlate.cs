namespace Yorunami.Client;

/// <summary>Shows a player's card, wherever it is shown: as much of it as the template has a place for.</summary>
public sealed class PlayerPlate : Component
{
    [Wired] public GameImage? face;
    [Wired] public Text? playerName, rank, motto, lastSeen;
    [Wired] public SceneObject? male, female, official, online;
    [Wired] public UnitItem? unit;

    public string rankFormat = "{0}";

    public void Show(PlayerCard player)
    {
        if (face != null) UIIconFactory.GetUserIcon(player.IconUrl, face, player.Gender);

        // A page of cards needs all its faces in one frame: they are painted while the others are filled.
        face?.Sprite?.Texture.Prepare();
        playerName?.Value = player.Name;
        rank?.Value = string.Format(rankFormat, player.Rank);
        motto?.Value = player.MottoOrGreeting;
        male?.SetActive(player.Gender == UIIconFactory.Man);
        female?.SetActive(player.Gender != UIIconFactory.Man);
        official?.SetActive(player.IsOfficial);
        unit?.SetUnitData(player.MainUnit);
        if (lastSeen is null) return;
        ShowLastSeen(player.IsOnline ? null : "最終ログイン:" + FriendManager.GetTimeFromLastLoginToNow(player.LastLogin / 1000));
    }

    /// <summary>For a screen with words of its own.</summary>
    /// <param name="line">None for a player who is online.</param>
    public void ShowLastSeen(string? line)
    {
        online?.SetActive(line is null);
        lastSeen?.Value = line ?? "";
    }
}
