namespace Yorunami.TestHost;

// The ways through the live matches.
public sealed partial class Journey
{
    public bool HasWonMatch => PVPBattleResultManager.GetInstance().friendPlayer01!.isWin;

    /// <summary>The HP of all units in the match, as a text that is the same for every player.</summary>
    public string HitPointsInMatch
    {
        get
        {
            var battle = BattleManage.GetInstance()!.battleContext;
            return string.Join(' ', battle.frendTroops.Concat(battle.enemyTroops)
                .OrderBy(unit => unit.unitData.unitId).Select(unit => $"{unit.unitData.unitId}:{unit.hp}"));
        }
    }

    /// <summary>Opens the live house, where PVP matches begin, from home.</summary>
    public void EnterTheLiveHouse()
    {
        Tap("BattleBtn");
        Tap("downBtn");
        Wait(0.5);
        Tap("UpCont/Versus");
    }

    /// <summary>Opens the lobby for matches of two against two, from home.</summary>
    public void EnterTheLobby()
    {
        EnterTheLiveHouse();
        Tap("pairBox");
        Tap("btn2v2");
        WaitForControl("refreshBtn");
    }

    /// <summary>Brings another person into the game, and lets both look for a rival for a match of one against one.</summary>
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

    /// <summary>Brings another person into the lobby, and invites them to a match.</summary>
    public Companion InviteAFriend()
    {
        var friend = Join(Prepared.MidGame, "ユウキ");
        friend.Do(other => other.EnterTheLobby());
        ChoosePartner("ユウキ");
        Tap("startBattleBtn");
        return friend;
    }

    /// <summary>Chooses the player with this name from the lobby's list.</summary>
    public void ChoosePartner(string name)
    {
        Tap("otherTableBtn");
        var list = WaitFor<PlayerInfoList>();
        WaitUntil(() => list.itemList.Exists(tile => tile.data?.name == name), what: name + " in the lobby");
        Tap(list.itemList.Find(tile => tile.data?.name == name)!);
        WaitFor<PlayerInfoPanel>();
    }

    /// <summary>Returns a list that collects the parameters of each request to this path from now on, answered or not.</summary>
    public List<string> Overhear(string path)
    {
        List<string> heard = [];
        Line.Wiretap += (request, _) =>
        {
            if (request.Path == path) heard.Add(request.Parameters.ToJsonString());
        };
        return heard;
    }

    /// <summary>
    /// Lets automatic mode play this player's part of a live match. The game itself offers no such mode there: it stands in for
    /// the player's taps.
    /// </summary>
    public void PlayAlong()
    {
        WaitForControls();
        BattleManage.GetInstance()!.SetAutomatic(EBattleOperationMode.AUTOMATIC_MODE);
    }

    /// <summary>
    /// Chooses the first union skill, if there is one, and confirms. A match of two against two begins with that.
    /// </summary>
    public void GetReady()
    {
        if (WaitFor<PVPCombinedSkillSelectUI>().itemList.Count > 0) Tap("UnitCombinedSkillItem0");
        Tap("selBtn");
    }
}
