namespace Yorunami.Client;

/// <summary>
/// The entrance on the city map to the special map, which replaces the city map. The entrance is open from the start: while there
/// are no dungeons for the player yet, the special map says what opens them.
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

        // The tap has already made a sound, so the city map closes without one.
        mapWorldQuest.cancelSound = false;
        mapWorldQuest.BehindOverlay(() =>
        {
            mapWorldQuest.Close();
            MapSpecialQuest.OpenView();
        });
    }

    public override void HideSign() => title.Owner.SetActive(false);

    protected override void OnStarted()
    {
        itemClick.Clicked.Add(ItemClickHandle);
        cover.SetActive(!PlayerData.isOpenDungeon);
    }
}
