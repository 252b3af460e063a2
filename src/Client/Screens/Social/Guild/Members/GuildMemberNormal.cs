namespace Yorunami.Client;

/// <summary>A row with one member of a guild.</summary>
public sealed class GuildMemberNormal : Component
{
    [Wired] public PlayerPlate person = null!;
    [Wired] public SceneObject masterHeadImage = null!, chosen = null!;

    /// <summary>The button that opens more about the member. Only some lists have it.</summary>
    [Wired] public Button moreBtn = null!;

    public GuildMemberInfo member { get; private set; } = new();

    public static GuildMemberNormal Add(SceneObject grid) =>
        ResoucesManage.LoadPrefab<GuildMemberNormal>(PrefabPaths.GUILD_MEMBER_NORMAL_ITEM_PATH, grid)!;

    public void SetData(GuildMemberInfo shown, bool isGuildMaster, bool canClick)
    {
        member = shown;
        masterHeadImage.SetActive(isGuildMaster);
        moreBtn.Owner.SetActive(canClick);
        person.ShowMember(member);
    }
}
