namespace Yorunami.Client;

/// <summary>The arena on the map. It is entered from the home screen, and a tap here only says so.</summary>
public sealed class MapWorldItemArena : MapPlace
{
    [Wired] public Text title = null!;
    [Wired] public SceneObject newIcon = null!, cover = null!;
    [Wired] public Button itemClick = null!;

    public void ItemClickHandle()
    {
        UiSound.Select();
        var words = Entrances.IsBattleModeOpen
            ? LanguageManager.Get("mapArenaWay", LanguageManager.Get("zhandoumoshi"))
            : Entrances.BattleModeRankText;
        Toast.Show(words, "icon/arena");
    }

    public override void HideSign() => title.Owner.SetActive(false);

    protected override void OnStarted()
    {
        itemClick.Clicked.Add(ItemClickHandle);
        cover.SetActive(!Entrances.IsBattleModeOpen);
    }
}
