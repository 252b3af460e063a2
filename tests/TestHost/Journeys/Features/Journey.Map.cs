namespace Yorunami.TestHost;

// The way over the map.
public sealed partial class Journey
{
    /// <summary>Opens the map of the whole city from the home screen, and skips the clouds that cover it at first.</summary>
    public MapWorldQuestScript OpenMap()
    {
        Tap("StoryBtn");
        return WaitForMap();
    }

    public MapWorldQuestScript WaitForMap()
    {
        var map = WaitFor<MapWorldQuestScript>();
        WaitUntil(() => !map.isShowMapAm || CanTap("blackMask"));
        if (map.isShowMapAm) TapAtOnce("blackMask");
        WaitUntil(() =>
        {
            PutAwayNews();
            return IsAtRest(map);
        }, what: "the map at rest");
        return map;
    }

    /// <summary>Goes from the home screen to the standby screen of a story quest, such as "1-2".</summary>
    public void GoToStandby(string number, bool isHard = false)
    {
        OpenMap();
        ChooseQuest(number, isHard);
    }

    /// <summary>Goes to a quest's standby screen, from the map of the city or of a district.</summary>
    public void ChooseQuest(string number, bool isHard = false)
    {
        OpenDistrict(int.Parse(number.Split('-')[0]));
        if (WaitFor<QuestSelectPanelScript>().ShowsHard != isHard) Tap(isHard ? "hardItemBtn" : "normalItemBtn");
        Wait(0.7);
        if (!CanTap($"Grid/={number}")) ScrollTo($"Grid/={number}");
        Tap($"Grid/={number}");
    }

    /// <summary>Starts the quest of the standby screen, wins it quickly, and returns to the map.</summary>
    public void WinAndReturnToTheMap()
    {
        Tap("StartBattleBtn");
        WinToResult();
        Tap("worldMapBtn");
    }

    public void OpenDistrict(int chapterIndex)
    {
        var panel = WaitFor<MapWorldQuestScript>().questSelectPanel;
        if (panel.mapItem?.chapterData.chapterIndex == chapterIndex) return;
        if (panel.mapItem != null) ZoomOut();
        WaitUntil(() => District(chapterIndex) is { Transform.LocalScale.X: 1 } district && Fingers.CanReach(district.Owner));
        TapAt(District(chapterIndex)!.Transform.ScreenRect.Centre);
        WaitUntil(() => panel.mapItem != null);
    }

    public void ZoomOut()
    {
        Tap("zoomOutBtn");
        Wait(1.2);
    }

    public WorldMapItemButtonScript? District(int chapterIndex) =>
        All<WorldMapItemButtonScript>().FirstOrDefault(district => district.chapterData.chapterIndex == chapterIndex);

    // A box may tell that a hard mode has opened.
    private void PutAwayNews()
    {
        if (CanTap("MessageBox/enterBtn")) TapAtOnce("MessageBox/enterBtn");
    }

    private bool IsAtRest(MapWorldQuestScript map) =>
        Find<MessageBox>() == null && Find<ChangePageLoadingPanle>() == null && !map.inputBlock.ActiveSelf;
}
