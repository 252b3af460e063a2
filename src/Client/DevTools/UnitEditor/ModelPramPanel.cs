namespace Yorunami.Client;

/// <summary>Edits a row of the structure table, which describes a figure or a part that is attached to one.</summary>
public sealed class ModelPramPanel : Component
{
    [Wired] public SceneObject mainBg = null!, childBg = null!;
    [Wired] public InputField radiusTxt = null!, heightTxt = null!, zoomTxt = null!;
    [Wired] public InputField hpPosTopXTxt = null!, hpPosTopYTxt = null!, hpPosBottomXTxt = null!, hpPosBottomYTxt = null!;
    [Wired] public Text idTxt = null!, nameTxt = null!;

    public MUnitStructureList? data { get; private set; }

    public bool isChild { get; private set; }

    private InputField[] HpBarFields => [hpPosTopXTxt, hpPosTopYTxt, hpPosBottomXTxt, hpPosBottomYTxt];

    // ShowData and Save have the values in the same order.
    private InputField[] Fields => [radiusTxt, heightTxt, zoomTxt, .. HpBarFields];

    public void SetData(MUnitStructureList? record, bool isChild)
    {
        Owner.SetActive(true);
        data = record;
        this.isChild = isChild;
        mainBg.SetActive(!isChild);
        childBg.SetActive(isChild);
        ShowData(isChild);
    }

    public void ShowData(bool isChild)
    {
        if (data is null) return;

        foreach (var anchor in HpBarFields) anchor.Interactable = !isChild;
        float[] values =
            [data.radius, data.height, data.zoom, data.hpPosTop.X, data.hpPosTop.Y, data.hpPosBottom.X, data.hpPosBottom.Y];
        foreach (var (input, value) in Fields.Zip(values)) input.Text = value.General();
        idTxt.Value = isChild ? "" : $"{data.id}";
        nameTxt.Value = isChild ? data.description : data.name;
    }

    public void Hide()
    {
        Owner.SetActive(false);
        Clear();
    }

    public void Clear()
    {
        data = null;
        foreach (var input in Fields) input.Text = "";
        idTxt.Value = nameTxt.Value = "";
    }

    public void ResetBtnEvent() => SetData(data, isChild);

    /// <summary>Writes the fields into the row. If one of them has no number, nothing is written.</summary>
    public void Save()
    {
        // Fields without a number are left out here. Then there are fewer than seven numbers, and the pattern doesn't match.
        var numbers = Fields.Select(input => input.Text.TypedFloat()).OfType<float>().ToArray();
        if (data is null || numbers is not [var radius, var height, var zoom, var topX, var topY, var bottomX, var bottomY])
            return;

        data.radius = radius;
        data.height = height;
        data.zoom = zoom;
        data.hpPosTop = new Vector3(topX, topY, 0);
        data.hpPosBottom = new Vector3(bottomX, bottomY, 0);
    }
}
