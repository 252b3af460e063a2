namespace Yorunami.Client;

/// <summary>The icon of one unit: its face in the frame of its rarity, with element, level and stars.</summary>
public class UnitItem : Component
{
    [Wired] public GameImage icon = null!;
    [Wired] public Image frame = null!, element = null!;
    [Wired] public Text levelTxt = null!;
    [Wired] public SceneObject startCont = null!, evolutionStartCont = null!;

    /// <summary>By stars, and by element, each from 1.</summary>
    [Wired] public List<Sprite> frames = [], elements = [];

    private bool isSetData;

    public UserUnitData? data { get; private set; }

    /// <summary>None empties the icon.</summary>
    public void SetUnitData(UserUnitData? unit)
    {
        (isSetData, data) = (true, unit);
        UIIconFactory.GetUnitIcon(unit?.mUnitId ?? UIIconFactory.NoUnit, icon);
        element.Sprite = elements.ElementAtOrDefault((int)(unit?.elementalType ?? 0) - 1);
        element.Enabled = element.Sprite != null;
        SetLevel(unit?.lv ?? 0);
        SetStarLevel(unit?.starLevel ?? 0);
    }

    public void Clear() => SetUnitData(null);

    /// <summary>Units that are only material have no level.</summary>
    public void SetLevel(int level)
    {
        levelTxt.Value = level == 0 ? "" : level.ToString();
        levelTxt.Color = level < data?.maxLevel ? Color.White : UIColorManager.UnitRed;
        var grows = data?.mUnitData?.specialType is UnitSpecialType.Ordinary or UnitSpecialType.LockUnit;
        levelTxt.Owner.SetActive(level > 0 && grows);
    }

    public void SetStarLevel(int stars)
    {
        frame.Sprite = frames[Math.Clamp(stars, 1, frames.Count) - 1];
        startCont.SetActive(data is { isEvolution: false });
        evolutionStartCont.SetActive(data is { isEvolution: true });
        foreach (var (index, star) in startCont.Children.Index().Concat(evolutionStartCont.Children.Index()))
            star.SetActive(index < stars);
    }

    protected override void OnStarted()
    {
        if (!isSetData) Clear();
    }
}
