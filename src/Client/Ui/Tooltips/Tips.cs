namespace Yorunami.Client;

/// <summary>The tooltip: one box that is filled and sized for each kind of content.</summary>
public sealed class Tips : Component
{
    private const float OrdinaryInsets = 20;

    [Wired] public Image bg = null!;
    [Wired] public Text LabelTxt = null!;
    [Wired] public Graphic hitPanel = null!;
    [Wired] public UITimer uiTimer = null!;

    [Wired] public SceneObject SkillTipsCont = null!;
    [Wired] public GameImage icon = null!;
    [Wired] public Text nameTxt = null!;
    [Wired] public GameButton closeBtn = null!;

    [Wired] public SceneObject CmbSkillTipsCont = null!;
    [Wired] public Text cmbSkillNameTxt = null!;
    [Wired] public GameButton cmbCloseBtn = null!;
    [Wired] public List<UnitItem> unitItemList = [];
    [Wired] public SceneObject showUnitCont = null!, hideUnitCont = null!;

    [Wired] public SceneObject itemTipsCont = null!;
    [Wired] public Text itemNameTxt = null!;
    [Wired] public PropItem propItem = null!;

    [Wired] public SceneObject DiskCont = null!;
    [Wired] public DiskPackItemsControl diskItem = null!;
    [Wired] public Text diskNameTxt = null!;

    // Two numbers are the size of the box; four are a part's size and then its place.
    public Vector2 skillParam = new(305, 300), cmbSkillParam = new(305, 300), itemParam = new(280, 160);
    public Vector4 skillIconParam = new(89, 87, 0, 95);
    public Vector4 skillDescParam = new(250, 160, 0, -70), cmbSkillDescParam = new(250, 160, 0, -70);
    public Vector4 itemDescParam = new(250, 90, 0, -45);
    public float initDescFontSize = 24, skillDescFontSize = 20, cmbSkillDescFontSize = 24, itemDescFontSize = 18;
    public float minWidth = 100, maxWidth = 400, minHeight = 100, maxHeight = 200, borderSize = 8;

    private TipsData? showData;

    public float Width => bg.Transform.Width;
    public float Height => bg.Transform.Height;

    public void SetData(TipsData request)
    {
        showData = request;
        (LabelTxt.Value, LabelTxt.Color) = ("", Color.White);
        LabelTxt.Owner.SetActive(Enum.IsDefined(request.type));
        hitPanel.Owner.SetActive(request.isHideHitPanel);
        SkillTipsCont.SetActive(request.type == TipsType.Skill);
        CmbSkillTipsCont.SetActive(request.type is TipsType.CombinedSkill or TipsType.CombinedSkillShowUnit);
        itemTipsCont.SetActive(request.type == TipsType.Item);
        DiskCont.SetActive(request.type == TipsType.Disk);
        switch (request.type)
        {
            case TipsType.Ordinary: ShowText(request.data as string); break;
            case TipsType.Skill: ShowSkill(request.data as MSkillData, request); break;
            case TipsType.Item: ShowItem(request.data as PropData); break;
            case TipsType.Disk: ShowDisc(request.data as DiscData); break;
            case TipsType.CombinedSkill or TipsType.CombinedSkillShowUnit:
                ShowUnionSkill(request.data as UnionSkillData, request);
                break;
        }
        if (SceneConstant.UIContainer?.Find("GachaUI") != null) bg.Color = Color.White;
    }

    /// <summary>A touch on the screen behind the tooltip.</summary>
    public void CloseThis()
    {
        if (showData is { isHitHide: true }) Close();
    }

    protected override void OnCreated()
    {
        closeBtn.Clicked.Add(Close);
        cmbCloseBtn.Clicked.Add(Close);
    }

    private void Close()
    {
        showData?.CallBackEvent?.Invoke();
        EngineEventManager.Post(EngineEventType.HIDE_TIPS);
    }

    private void ShowText(string? text)
    {
        LabelTxt.Value = text ?? "";
        var size = new Vector2(
            Bordered(LabelTxt.PreferredWidth, minWidth, maxWidth), Bordered(LabelTxt.PreferredHeight, minHeight, maxHeight));
        Arrange(size, new Vector4(size - new Vector2(OrdinaryInsets), 0, 0), initDescFontSize, TextAlignment.Centre);
    }

    private float Bordered(float preferred, float least, float most) =>
        preferred < least ? least : preferred > most ? most : preferred + borderSize;

    private void ShowSkill(MSkillData? skill, TipsData request)
    {
        ShowCloseButton(closeBtn, request);
        Arrange(skillParam, skillDescParam, skillDescFontSize);
        Place(icon.Transform, skillIconParam);
        nameTxt.Value = skill?.name ?? "";
        LabelTxt.Value = skill is null ? "" : skill.description + Cooldown(skill, request.skillCD);
        UIIconFactory.GetSkillIcon(skill, icon);
    }

    /// <summary>Green when it is shorter than the skill's usual wait, red when longer.</summary>
    private static string Cooldown(MSkillData skill, float remaining)
    {
        if (remaining <= 0) return "";
        var seconds = (int)remaining;
        var usual =
            skill is MActiveSkill active ? (int)(active.waitTime / GlobalManager.GetInstance().battleSpeedScale) : seconds;
        var color = seconds < usual ? "#00FF00FF" : "#FF0000FF";
        var number = seconds == usual ? $"{seconds}" : $"<color={color}>{seconds}</color>";
        return $"({LanguageManager.Get("jinengcdxmiao", number)})";
    }

    private void ShowItem(PropData? item)
    {
        Arrange(itemParam, itemDescParam, itemDescFontSize);
        (LabelTxt.Value, itemNameTxt.Value) = (item?.mData?.description ?? "", item?.mData?.name ?? "");
        LabelTxt.Color = itemNameTxt.Color = UIColorManager.Orange;
        propItem.SetData(item);
    }

    private void ShowDisc(DiscData? disc)
    {
        Arrange(cmbSkillParam, cmbSkillDescParam, initDescFontSize);
        (LabelTxt.Value, diskNameTxt.Value) = (disc?.mDisc?.description.Replace("\\n", "\n") ?? "", disc?.mDisc?.name ?? "");
        LabelTxt.Color = UIColorManager.Orange;
        diskItem.Owner.SetActive(disc is not null);
        if (disc is not null) diskItem.setInfo(disc, isShowEquip: true);
    }

    private void ShowUnionSkill(UnionSkillData? union, TipsData request)
    {
        ShowCloseButton(cmbCloseBtn, request);
        Arrange(cmbSkillParam, cmbSkillDescParam, cmbSkillDescFontSize);
        var skill = union?.skillData?.unitSkill;
        cmbSkillNameTxt.Value = skill?.name ?? "";
        LabelTxt.Value = skill is null ? "" : skill.description + (SkillManager.GetInstance().isDebug ? $"\nid:{skill.id}" : "");
        foreach (var (index, slot) in unitItemList.Index())
        {
            var unit = union?.userUnitList.ElementAtOrDefault(index);
            if (unit is not null) slot.SetUnitData(unit);
            slot.Owner.SetParent(unit is null ? hideUnitCont : showUnitCont);
        }
    }

    private static void ShowCloseButton(GameButton button, TipsData request)
    {
        button.Owner.SetActive(request.isShowBtn);
        button.Text = string.IsNullOrEmpty(request.lableStr) ? LanguageManager.Get("queren") : request.lableStr;
    }

    private void Arrange(Vector2 size, Vector4 description, float fontSize, TextAlignment alignment = TextAlignment.UpperLeft)
    {
        bg.Transform.Size = size;
        Place(LabelTxt.Transform, description);
        LabelTxt.Style = LabelTxt.Style with { Size = fontSize, Alignment = alignment };
    }

    private static void Place(Transform part, Vector4 sizeAndPlace)
    {
        part.Size = sizeAndPlace.AsVector2();
        part.LocalPosition = new Vector3(sizeAndPlace.Z, sizeAndPlace.W, 0);
    }
}
