namespace Yorunami.Client;

/// <summary>A dungeon's banner in the list.</summary>
public sealed class SpecialMapListTitleItem : Component
{
    private static readonly Color Unchosen = Color.FromRgb(0xB4AED0);

    [Wired] public Toggle tabBtn = null!;
    [Wired] public GameImage Bg = null!;
    [Wired] public SceneObject SelBg = null!, SelArrow = null!, timerObj = null!;
    [Wired] public Text dungeonName = null!, timerTxt = null!;
    [Wired] public AlphaGroup face = null!;
    [Wired] public FigureStand star = null!;

    private SpecialMapListPanel SMLPanel = null!;

    public DungeonItemData data { get; private set; } = null!;

    public void SetData(DungeonItemData dungeon, SpecialMapListPanel panel)
    {
        (data, SMLPanel, face.Tint) = (dungeon, panel, Unchosen);
        UIIconFactory.GetSpecialQuestItemBG(dungeon.image_resource_name, Bg);
        (dungeonName.Value, timerTxt.Value) = (dungeon.name, dungeon.Period);
        timerObj.SetActive(timerTxt.Value != "");
        tabBtn.Changed.Add(OnSelEvent);
    }

    public void OnSelected() => tabBtn.IsOn = true;

    // Only the banners that come into view get their figure.
    protected override void OnStarted() => star.Show(data.Star);

    private void OnSelEvent(bool isOn)
    {
        SelBg.SetActive(isOn);
        SelArrow.SetActive(isOn);
        face.Tint = isOn ? Color.White : Unchosen;
        if (!isOn) return;
        if (SMLPanel.QuestListCont.ActiveSelf) UiSound.Select();
        SMLPanel.TitleListItemSelectedEvent(data);
    }
}
