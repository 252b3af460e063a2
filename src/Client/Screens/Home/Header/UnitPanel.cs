namespace Yorunami.Client;

/// <summary>The plate at the main unit's feet.</summary>
public sealed class UnitPanel : Component
{
    [Wired] public Text NameTxt = null!, LevelText = null!;
    [Wired] public Image RaceImg = null!;
    [Wired] public List<Image> stars = [];
    [Wired] public Sprite star = null!, evolvedStar = null!;

    /// <summary>By element, from 1.</summary>
    [Wired] public List<Sprite> elements = [];

    public void SetData(UserUnitData? data)
    {
        Owner.SetActive(data is not null);
        if (data is null) return;
        NameTxt.Value = data.name;
        LevelText.Value = $"{data.lv}";
        RaceImg.Sprite = elements[(int)data.elementalType - 1];
        foreach (var (index, image) in stars.Index())
        {
            image.Sprite = data.isEvolution ? evolvedStar : star;
            image.Owner.SetActive(index < data.starLevel);
        }
    }
}
