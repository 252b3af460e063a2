namespace Yorunami.Client;

public sealed class ArenaBattleLogListItem : Component
{
    [Wired] public List<ArenaBattleResultUserHeadItem> userList = [];
    [Wired] public Text ptTxt = null!, yearTxt = null!, timeTxt = null!;

    /// <summary>Tells whether the player has won. It takes the place of the opponents if the log has none.</summary>
    [Wired] public SceneObject verdict = null!;
    [Wired] public SceneObject won = null!, lost = null!;

    public ArenaBattleLogData? data { get; private set; }

    public void SetData(ArenaBattleLogData fight)
    {
        data = fight;
        ptTxt.Value = $"{fight.point}";

        // The date is written like "2026 12/24".
        var date = fight.dateTimeStr.Split(' ');
        var hasYear = date.Length == 2;
        yearTxt.Value = hasYear ? date[0] : "";
        timeTxt.Value = hasYear ? date[1] : fight.dateTimeStr;

        ArenaBattleResultUserHeadItem.ShowAll(userList, fight.playerList);
        verdict.SetActive(fight.playerList.Count == 0);

        // The log has only the points, and a victory always brings more of them than a defeat.
        won.SetActive(fight.point > ArenaPoints.OfADefeat);
        lost.SetActive(!won.ActiveSelf);
    }
}
