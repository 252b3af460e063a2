namespace Yorunami.TestHost;

// The way over the map.
public sealed partial class Journey
{
    /// <summary>From the home screen to the whole city, without waiting for the clouds.</summary>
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
        WaitUntil(() => IsAtRest(map), what: "the map at rest");
        return map;
    }

    /// <summary>From the home screen to the standby screen of a quest of the story, such as "1-2".</summary>
    public void GoToStandby(string number, bool isHard = false)
    {
        OpenMap();
        ChooseQuest(number, isHard);
    }

    /// <summary>From the map, whole or near, to a quest's standby screen.</summary>
    public void ChooseQuest(string number, bool isHard = false)
    {
        OpenDistrict(int.Parse(number.Split('-')[0]));
        if (WaitFor<QuestSelectPanelScript>().ShowsHard != isHard) Tap(isHard ? "hardItemBtn" : "normalItemBtn");
        Wait(0.7);
        if (!CanTap($"Grid/={number}")) ScrollTo($"Grid/={number}");
        Tap($"Grid/={number}");
    }

    /// <summary>From the standby screen through a quick victory, and back to the map that it was chosen on.</summary>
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

    // The news of a hard mode is read on the way.
    private bool IsAtRest(MapWorldQuestScript map)
    {
        if (CanTap("MessageBox/enterBtn")) TapAtOnce("MessageBox/enterBtn");
        return Find<MessageBox>() == null && Find<ChangePageLoadingPanle>() == null && !map.inputBlock.ActiveSelf;
    }
}
