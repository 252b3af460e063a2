namespace Yorunami.Client;

/// <summary>A past fight: its day, the opponents on record and its points.</summary>
public sealed class ArenaBattleLogListItem : Component
{
    [Wired] public List<ArenaBattleResultUserHeadItem> userList = [];
    [Wired] public Text ptTxt = null!, yearTxt = null!, timeTxt = null!;

    /// <summary>Stands in the place of the opponents where there are none.</summary>
    [Wired] public SceneObject verdict = null!;
    [Wired] public SceneObject won = null!, lost = null!;

    public ArenaBattleLogData? data { get; private set; }

    public void SetData(ArenaBattleLogData fight)
    {
        data = fight;
        ptTxt.Value = $"{fight.point}";
        (yearTxt.Value, timeTxt.Value) =
            fight.dateTimeStr.Split(' ') is [var year, var day] ? (year, day) : ("", fight.dateTimeStr);
        ArenaBattleResultUserHeadItem.ShowAll(userList, fight.playerList);
        verdict.SetActive(fight.playerList.Count == 0);
        won.SetActive(fight.point > ArenaPoints.OfADefeat);
        lost.SetActive(!won.ActiveSelf);
    }
}
