namespace Yorunami.Client;

/// <summary>A way from the city to the special map, in place of it. While all is off the air, that map says what opens it.</summary>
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
