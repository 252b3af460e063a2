namespace Yorunami.Client;

/// <summary>
/// Shows a friend and the unit that they lend: its skills, and the costliest union skill that it can use with the team.
/// </summary>
public sealed class FriendCard : Component
{
    [Wired] public UnitItem unitItem = null!;
    [Wired] public Text nameTxt = null!, rankTxt = null!, leaderTxt = null!;
    [Wired] public Text skillNameTxt = null!, skillTxt = null!, unionTxt = null!;
    [Wired] public SceneObject online = null!, union = null!;
    [Wired] public UnionFaces faces = null!;

    public void Show(UserUnitData unit, List<UserUnitData> team)
    {
        var friend = FriendManager.Instance.getFriendById(unit.playerId);
        unitItem.SetUnitData(unit);
        nameTxt.Value = unit.playerName;
        rankTxt.Value = friend is null ? "" : LanguageManager.Get("hudRank", friend.rank);
        online.SetActive(friend is { status: not PlayerStatus.OFFLINE });
        leaderTxt.Value = LeaderTextOf(unit, team);
        var ownSkill = unit.mUnitData?.skillC;
        skillNameTxt.Value = ownSkill?.name ?? "";
        skillTxt.Value = ownSkill?.description ?? "";

        var skillsWithFriend = MasterDataManage.GetUnionSkillBreakDownList(team).Where(skill => skill.isFriend);
        var costliest = skillsWithFriend.MaxBy(skill => skill.skillData?.unitSkill?.costPoint);
        union.SetActive(costliest is not null);
        unionTxt.Value = costliest?.skillData?.unitSkill?.name ?? "";
        faces.Show(costliest?.userUnitList ?? []);
    }

    private static string LeaderTextOf(UserUnitData unit, List<UserUnitData> team)
    {
        if (unit.mUnitData?.LeaderSkill is not { } leading) return LanguageManager.Get("meiyouleaderjineng");

        // The skill has an effect only if the unit leads the team.
        var summary = SkillCaption.SummaryOf(leading);
        return TeamLeader.Of(team) == unit ? summary : LanguageManager.Get("trainNotLeading", summary);
    }
}
