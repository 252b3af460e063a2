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

    /// <summary>Tells of the choice of the shown dungeon.</summary>
    public Signal<DungeonItemData> Selected { get; } = new();

    public DungeonItemData data { get; private set; } = null!;

    public void SetData(DungeonItemData dungeon)
    {
        if (dungeon.id != data?.id) star.Show(null);
        data = dungeon;
        UIIconFactory.GetSpecialQuestItemBG(dungeon.image_resource_name, Bg);
        (dungeonName.Value, timerTxt.Value) = (dungeon.name, dungeon.Period);
        timerObj.SetActive(timerTxt.Value != "");
        star.Show(dungeon.Star);
    }

    public void ShowSelected(bool isSelected)
    {
        tabBtn.SetSilently(isSelected);
        SelBg.SetActive(isSelected);
        SelArrow.SetActive(isSelected);
        face.Tint = isSelected ? Color.White : Unchosen;
    }

    public void OnSelected() => tabBtn.IsOn = true;

    // A second tap leaves it selected.
    private void OnSelEvent(bool isOn)
    {
        if (isOn) Selected.Invoke(data);
        else tabBtn.SetSilently(true);
    }
}
