namespace Yorunami.Client;

/// <summary>
/// The entrance on the city map to the special map, which then takes its place. It is open from the start: while the special map
/// offers nothing yet, it says what opens its dungeons.
/// </summary>
public sealed class MapWorldItemStage : MapPlace
{
    [Wired] public Text title = null!;
    [Wired] public SceneObject newIcon = null!, cover = null!;
    [Wired] public Button itemClick = null!;

    private MapWorldQuestScript mapWorldQuest = null!;

    public void SetData(MapWorldQuestScript map) => mapWorldQuest = map;

    public void ItemClickHandle()
    {
        UiSound.Select();
        mapWorldQuest.cancelSound = false;
        mapWorldQuest.BehindOverlay(() =>
        {
            mapWorldQuest.Close();
            MapSpecialQuest.OpenView();
        });
    }

    public override void Quieten() => title.Owner.SetActive(false);

    protected override void OnStarted()
    {
        itemClick.Clicked.Add(ItemClickHandle);
        cover.SetActive(!PlayerData.isOpenDungeon);
    }
}
