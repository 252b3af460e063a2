namespace Yorunami.Client;

/// <summary>A master, a member or an applicant, wherever one is shown.</summary>
public sealed class GuildPersonPlate : Component
{
    [Wired] public GameImage face = null!;
    [Wired] public Text playerName = null!, rank = null!, lastLogin = null!, motto = null!;
    [Wired] public SceneObject male = null!, female = null!;
    public SceneObject? online;
    public string rankFormat = "Lv.{0}";

    public GuildUserHeadIconLongClick LongClick => face.Owner.GetOrAdd<GuildUserHeadIconLongClick>();

    public void Show(GuildPerson person)
    {
        UIIconFactory.GetUserIcon(person.snsIconUrl, face, person.gender);
        (playerName.Value, motto.Value, rank.Value) = (person.name, person.motto, string.Format(rankFormat, person.rank));
        lastLogin.Value = person.IsOnline ? "" : $"最終ログイン：{GuildManager.GetLastLoginTime(person.lastLogin)}前";
        online?.SetActive(person.IsOnline);
        female.SetActive(person.gender == UIIconFactory.Woman);
        male.SetActive(person.gender != UIIconFactory.Woman);
    }

    /// <summary>A long press on the face fetches the profile.</summary>
    public void ShowMember(GuildMemberInfo member)
    {
        Show(member);
        LongClick.SetData(member, !member.IsPlayer);
    }

    /// <summary>A long press on the face shows what is known already.</summary>
    public void ShowMaster(PlayerData master, UserUnitData? mainUnit)
    {
        var member = GuildMemberInfo.Of(master);
        Show(member);
        LongClick.SetData(master, mainUnit, !member.IsPlayer);
    }
}
