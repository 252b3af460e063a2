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

    public void Show(PlayerCard person)
    {
        UIIconFactory.GetUserIcon(person.IconUrl, face, person.Gender);
        (playerName.Value, motto.Value) = (person.Name, person.MottoOrGreeting);
        rank.Value = string.Format(rankFormat, person.Rank);
        lastLogin.Value = person.IsOnline ? "" : $"最終ログイン：{GuildManager.GetLastLoginTime(person.LastLogin)}前";
        online?.SetActive(person.IsOnline);
        female.SetActive(person.Gender == UIIconFactory.Woman);
        male.SetActive(person.Gender != UIIconFactory.Woman);
    }

    /// <summary>A long press on the face fetches the profile.</summary>
    public void ShowMember(GuildMemberInfo member)
    {
        Show(member.Card);
        LongClick.SetData(member, !member.Card.IsPlayer);
    }

    /// <summary>A long press on the face shows what is known already.</summary>
    public void ShowMaster(PlayerData master, UserUnitData? mainUnit)
    {
        var card = PlayerCard.Of(master);
        Show(card);
        LongClick.SetData(master, mainUnit, !card.IsPlayer);
    }
}
