namespace Yorunami.Client;

/// <summary>A member in a list.</summary>
public sealed class GuildMemberNormal : Component
{
    [Wired] public PlayerPlate person = null!;
    [Wired] public SceneObject masterHeadImage = null!, chosen = null!;

    /// <summary>Shown in a list that has something to open with it.</summary>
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
