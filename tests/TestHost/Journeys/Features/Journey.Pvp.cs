namespace Yorunami.TestHost;

// The ways through the live matches.
public sealed partial class Journey
{
    public bool HasWonMatch => PVPBattleResultManager.GetInstance().friendPlayer01!.isWin;

    /// <summary>Of all units in the match, the same text for all who play it.</summary>
    public string HitPointsInMatch
    {
        get
        {
            var battle = BattleManage.GetInstance()!.battleContext;
            return string.Join(' ', battle.frendTroops.Concat(battle.enemyTroops)
                .OrderBy(unit => unit.unitData.unitId).Select(unit => $"{unit.unitData.unitId}:{unit.hp}"));
        }
    }

    /// <summary>From home.</summary>
    public void EnterTheLiveHouse()
    {
        Tap("BattleBtn");
        Tap("downBtn");
        Wait(0.5);
        Tap("UpCont/Versus");
    }

    /// <inheritdoc cref="EnterTheLiveHouse"/>
    public void EnterTheLobby()
    {
        EnterTheLiveHouse();
        Tap("pairBox");
        Tap("btn2v2");
        WaitForControl("refreshBtn");
    }

    /// <summary>From the screen of one against one: brings another person, and both look for a rival.</summary>
    public Companion MeetARival()
    {
        var rival = Join(Prepared.MidGame, "ユウキ");
        rival.Do(other =>
        {
            other.EnterTheLiveHouse();
            other.Tap("btn1v1");
            other.Tap("btnNormal");
        });
        Tap("btnNormal");
        return rival;
    }

    /// <summary>From the lobby: brings another person there, and invites them.</summary>
    public Companion InviteAFriend()
    {
        var friend = Join(Prepared.MidGame, "ユウキ");
        friend.Do(other => other.EnterTheLobby());
        ChoosePartner("ユウキ");
        Tap("startBattleBtn");
        return friend;
    }

    /// <summary>In the lobby: chooses the player among the others.</summary>
    public void ChoosePartner(string name)
    {
        Tap("otherTableBtn");
        var list = WaitFor<PlayerInfoList>();
        WaitUntil(() => list.itemList.Exists(tile => tile.data?.name == name), what: name + " in the lobby");
        Tap(list.itemList.Find(tile => tile.data?.name == name)!);
        WaitFor<PlayerInfoPanel>();
    }

    /// <summary>From now on collects the parameters of that request, also of one that gets no answer.</summary>
    public List<string> Overhear(string path)
    {
        List<string> heard = [];
        Line.Wiretap += (request, _) =>
        {
            if (request.Path == path) heard.Add(request.Parameters.ToJsonString());
        };
        return heard;
    }

    /// <summary>A live match has no automatic mode to switch on; this stands in for the player's taps.</summary>
    public void PlayAlong()
    {
        WaitForControls();
        BattleManage.GetInstance()!.SetAutomatic(EBattleOperationMode.AUTOMATIC_MODE);
    }

    /// <summary>Before two against two: takes the first union skill, if there is one, and is ready.</summary>
    public void GetReady()
    {
        if (WaitFor<PVPCombinedSkillSelectUI>().itemList.Count > 0) Tap("UnitCombinedSkillItem0");
        Tap("selBtn");
    }
}
