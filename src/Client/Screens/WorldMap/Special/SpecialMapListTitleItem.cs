namespace Yorunami.Client;

/// <summary>The banner of a dungeon in the list of dungeons.</summary>
public sealed class SpecialMapListTitleItem : Component
{
    private static readonly Color Unchosen = Color.FromRgb(0xB4AED0);

    [Wired] public Toggle tabBtn = null!;
    [Wired] public GameImage Bg = null!;
    [Wired] public SceneObject SelBg = null!, SelArrow = null!, timerObj = null!;
    [Wired] public Text dungeonName = null!, timerTxt = null!;
    [Wired] public AlphaGroup face = null!;
    [Wired] public FigureStand star = null!;

    public Signal<DungeonItemData> Selected { get; } = new();

    public DungeonItemData data { get; private set; } = null!;

    public void SetData(DungeonItemData dungeon)
    {
        // Removes the figure of another dungeon at once. Otherwise it would stay until the new figure has been painted.
        if (dungeon.id != data?.id) star.Show(null);
        data = dungeon;
        UIIconFactory.GetSpecialQuestItemBG(dungeon.image_resource_name, Bg);
        dungeonName.Value = dungeon.name;
        timerTxt.Value = dungeon.ClosingText;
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

    /// <summary>Chooses this dungeon, as a tap on it does.</summary>
    public void OnSelected() => tabBtn.IsOn = true;

    // A tap on the chosen dungeon leaves it chosen.
    private void OnSelEvent(bool isOn)
    {
        if (isOn) Selected.Invoke(data);
        else tabBtn.SetSilently(true);
    }
}
