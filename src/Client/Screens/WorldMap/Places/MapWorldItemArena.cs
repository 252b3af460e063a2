namespace Yorunami.Client;

/// <summary>A signpost: the arena is entered from the home screen.</summary>
public sealed class MapWorldItemArena : MapPlace
{
    [Wired] public Text title = null!;
    [Wired] public SceneObject newIcon = null!;
    [Wired] public Button itemClick = null!;

    public void ItemClickHandle()
    {
        UiSound.Select();
        Toast.Show(LanguageManager.Get("mapArenaWay", LanguageManager.Get("zhandoumoshi")), "icon/arena");
    }

    protected override void OnStarted() => itemClick.Clicked.Add(ItemClickHandle);
}
