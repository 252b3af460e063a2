namespace Yorunami.Client;

/// <summary>
/// Shows the member in a slot of a team page as a figure, with its name and with lights in the colour of its element.
/// </summary>
public sealed class TeamPlace : Component
{
    private const float BounceScale = 0.8f, BounceSeconds = 0.3f, UnlitAlpha = 0.35f;

    [Wired] public UnitItem item = null!;
    [Wired] public SceneObject filled = null!, empty = null!;
    [Wired] public Text nameTxt = null!;
    public FigureStand? stand;
    public SceneObject? leaderFlag, friendFlag;
    public Text? friendTxt;

    public SceneObject? plus;

    public List<Image> lights = [];

    private UserUnitData? shown;
    private bool wasInView;
    private Tween? bounce;

    // The previous and the next page lie beside the screen, and need no figures there.
    private bool IsInView => Transform.ScreenRect.Intersect(Screen.Rect) is { Width: > 0, Height: > 0 };

    /// <summary>Shows the member before the page is seen, so that its figure is ready by then.</summary>
    public void Prepare()
    {
        Show(item.data);
        stand?.Show(item.data?.structureData);
    }

    public void MarkLeader(bool leads) => leaderFlag?.SetActive(leads);

    protected override void OnStarted()
    {
        plus?.SetActive(item.showType.TakesTaps);
        Show(item.data);
    }

    protected override void OnDisabled() => wasInView = false;

    protected override void OnLateFrame()
    {
        var isInView = IsInView;
        if (item.data != shown)
        {
            // The same unit with new data doesn't bounce in again, nor does a member on a page that only now comes into view.
            var isNewMember = item.data is not null && !item.Shows(shown);
            if (isNewMember && wasInView) BounceIn();
            Show(item.data);
        }

        wasInView = isInView;
        stand?.Owner.SetActive(isInView);
        if (isInView) stand?.Show(shown?.structureData);
    }

    private void Show(UserUnitData? unit)
    {
        shown = unit;
        filled.SetActive(unit is not null);
        empty.SetActive(unit is null);
        nameTxt.Value = unit?.name ?? "";
        var isFriend = unit?.listType == UnitOrigin.Friend;
        friendFlag?.SetActive(isFriend);
        friendTxt?.Value = isFriend ? LanguageManager.Get("teamFriendOf", unit!.playerName) : "";
        foreach (var light in lights)
        {
            light.Color = (unit?.elementalType.Tones.Light ?? Palette.GlassRim).WithAlpha(light.Alpha);
            light.RendererAlpha = unit is null ? UnlitAlpha : 1;
        }
    }

    private void BounceIn()
    {
        bounce?.Complete();
        bounce = (stand?.Transform ?? filled.Transform).TweenScale(BounceScale, BounceSeconds).From().Eased(Ease.OutBack);
    }
}
