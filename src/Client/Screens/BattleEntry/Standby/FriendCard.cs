namespace Yorunami.Client;

/// <summary>A friend and their unit: its skills, and a union skill that it can form with the team.</summary>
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
        leaderTxt.Value = unit.mUnitData?.LeaderSkill is not { } leading ? LanguageManager.Get("meiyouleaderjineng")
            : TeamLeader.Of(team) == unit ? SkillCaption.SummaryOf(leading)
            : LanguageManager.Get("trainNotLeading", SkillCaption.SummaryOf(leading));
        (skillNameTxt.Value, skillTxt.Value) = (unit.mUnitData?.skillC?.name ?? "", unit.mUnitData?.skillC?.description ?? "");

        var best = MasterDataManage.GetUnionSkillBreakDownList(team).Where(skill => skill.isFriend)
            .MaxBy(skill => skill.skillData?.unitSkill?.costPoint);
        union.SetActive(best is not null);
        unionTxt.Value = best?.skillData?.unitSkill?.name ?? "";
        faces.Show(best?.userUnitList ?? []);
    }
}
