namespace Yorunami.Client;

internal static class GuildPeople
{
    public static void ShowPerson(this PlayerPlate plate, PlayerCard person)
    {
        plate.Show(person);
        plate.ShowLastSeen(person.IsOnline ? null : $"最終ログイン：{GuildManager.GetLastLoginTime(person.LastLogin)}前");
    }

    /// <summary>Shows a member. After a long press on their face, their profile is fetched and opened.</summary>
    public static void ShowMember(this PlayerPlate plate, GuildMemberInfo member)
    {
        plate.ShowPerson(member.Card);
        plate.LongClick().SetData(member, !member.Card.IsOwn);
    }

    /// <summary>Shows the master of a guild. A long press on their face opens their profile, which is known already.</summary>
    public static void ShowMaster(this PlayerPlate plate, PlayerData master, UserUnitData? mainUnit)
    {
        var card = PlayerCard.Of(master);
        plate.ShowPerson(card);
        plate.LongClick().SetData(master, mainUnit, !card.IsOwn);
    }

    private static GuildUserHeadIconLongClick LongClick(this PlayerPlate plate) =>
        plate.face!.Owner.GetOrAdd<GuildUserHeadIconLongClick>();
}
