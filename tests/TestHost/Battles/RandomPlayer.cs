namespace Yorunami.TestHost;

/// <summary>A player who picks a team and taps at random, so that in time every skill meets every other.</summary>
public static class RandomPlayer
{
    private const int FramesPerTap = 20;

    /// <summary>Makes a random team of three or four units, each with a disc that brings one more skill.</summary>
    public static List<UserUnitData> PickTeam(int level)
    {
        var fighters = MasterDataManage.All<MUnit>().Where(unit => unit.skillC is not null).ToList();
        var skillDiscs = MasterDataManage.All<MDisc>().Where(disc => disc.type == EDiscType.ACTIVE_SKILL).ToList();
        var team = BattleSetUp.Team(level, Enumerable.Range(0, Chance.Range(3, 5)).Select(_ => Chance.Pick(fighters).id));
        team.ForEach(unit => BattleSetUp.Wear(unit, Chance.Pick(skillDiscs).id));

        return team;
    }

    /// <summary>Makes a random tap now and then. Has to be called in each frame.</summary>
    public static void Tap(HeadlessBattle battle)
    {
        if (Chance.Range(0, FramesPerTap) != 0) return;
        if (battle.Manager is not { gamePause: false, Queue.isGameOver: false }) return;

        var offered = battle.Manager.friendTroops.GetHeros().Where(view => view.isTarget).ToList();
        if (offered.Count > 0)
        {
            HeadlessBattle.Touch(Chance.Pick(offered).mUnitLogic);
        }
        else if (Chance.Range(0, 4) == 0)
        {
            // The gauge gets a little extra, because short battles would otherwise see no union skill.
            HeadlessBattle.Touch(Chance.Pick(battle.Enemies));
            battle.Manager.FriendUnion?.AddCombinationSkillValue(2);
            battle.FireUnionSkill();
        }
        else if (SkillManager.GetInstance().Shown is { } bar)
        {
            SkillManager.GetInstance().useSkill(Chance.Range(0, bar.skillList.Count), SkillIconType.Skill, bar.unitLogic);
        }
    }
}
