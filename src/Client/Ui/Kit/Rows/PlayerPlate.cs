namespace Yorunami.Client;

/// <summary>Shows who a player is. Each template has only the parts that it needs.</summary>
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

        // The face is decoded on another thread. So the faces of a list are decoded side by side, and not one after the other
        // when the list is drawn.
        face?.Sprite?.Texture.StartDecoding();
        playerName?.Value = player.Name;
        rank?.Value = string.Format(rankFormat, player.Rank);
        motto?.Value = player.MottoOrGreeting;

        var isMan = player.Gender == UIIconFactory.Man;
        male?.SetActive(isMan);
        female?.SetActive(!isMan);
        official?.SetActive(player.IsOfficial);
        unit?.SetUnitData(player.MainUnit);

        if (lastSeen is null) return;

        var lastLoginInSeconds = player.LastLogin / 1000;
        ShowLastSeen(player.IsOnline ? null : "最終ログイン:" + FriendManager.GetTimeFromLastLoginToNow(lastLoginInSeconds));
    }

    /// <param name="line">Says when the player was last seen. Null if the player is online.</param>
    public void ShowLastSeen(string? line)
    {
        online?.SetActive(line is null);
        lastSeen?.Value = line ?? "";
    }
}
