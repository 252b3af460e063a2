namespace Yorunami.Client;

/// <summary>A member in a list.</summary>
public sealed class GuildMemberNormal : Component
{
    [Wired] public GuildPersonPlate person = null!;
    [Wired] public SceneObject masterHeadImage = null!;

    /// <summary>Hidden, unless a list has something to open with it.</summary>
    [Wired] public Button moreBtn = null!;

    public GuildMemberInfo member { get; private set; } = new();

    public static GuildMemberNormal? Add(SceneObject grid, GuildMemberInfo member, GuildItemInfo guild)
    {
        var row = ResoucesManage.LoadPrefab<GuildMemberNormal>(PrefabPaths.GUILD_MEMBER_NORMAL_ITEM_PATH, grid);
        row?.SetData(member, member.playerId == guild.leaderPlayerId);
        return row;
    }

    public void SetData(GuildMemberInfo shown, bool isGuildMaster)
    {
        member = shown;
        masterHeadImage.SetActive(isGuildMaster);
    }

    protected override void OnStarted() => person.ShowMember(member);
}
