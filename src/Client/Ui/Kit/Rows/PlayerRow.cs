namespace Yorunami.Client;

/// <summary>Another player in a list. The list adds its buttons at the right.</summary>
public sealed class PlayerRow : Component
{
    [Wired] public GameImage face = null!, emblem = null!;
    [Wired] public Text playerName = null!, motto = null!, lastSeen = null!, rank = null!;
    [Wired] public SceneObject male = null!, female = null!, official = null!, online = null!, noGuild = null!;
    [Wired] public UnitItem unit = null!;

    /// <summary>Marks the player's own row, or the chosen one.</summary>
    [Wired] public SceneObject highlight = null!;

    public void ShowPlayer(string name, int gender, int playerRank, string words, string? iconUrl = null)
    {
        (playerName.Value, motto.Value, rank.Value) = (name, words, playerRank.ToString());
        male.SetActive(gender == UIIconFactory.Man);
        female.SetActive(gender == UIIconFactory.Woman);
        UIIconFactory.GetUserIcon(iconUrl, face, gender);
    }

    /// <summary>The line about the last login; none for a player who is online.</summary>
    public void ShowLastSeen(string? line)
    {
        online.SetActive(line is null);
        lastSeen.Value = line ?? "";
    }

    /// <summary>The caller fills <see cref="emblem"/>.</summary>
    public void ShowGuild(bool hasGuild)
    {
        emblem.Owner.SetActive(hasGuild);
        noGuild.SetActive(!hasGuild);
    }
}
