/*
 * Fills one tooltip box with a plain text, a skill, an item, a disc or a combined skill. SetData
 * shows the parts for the request's type and hands its data to the matching method, which lays out
 * the box, writes the texts and then fits the box to the description. All these kinds share the
 * box and the description label, so each method sets size, place and font anew. Closing runs the
 * request's callback and posts an event, and doesn't hide the box here.
 */
namespace Yorunami.Client;

public sealed class Tips : Component
{
    [Wired] public Image bg = null!;
    [Wired] public Text LabelTxt = null!;
    [Wired] public Graphic hitPanel = null!;
    [Wired] public UITimer uiTimer = null!;

    [Wired] public SceneObject SkillTipsCont = null!;
    [Wired] public GameImage icon = null!;
    [Wired] public Text nameTxt = null!, powerTxt = null!;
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

    // The layout for each kind of content. A Vector2 is the size of the box. A Vector4 holds the size of a part of the box, and
    // then the part's place.
    public Vector2 skillParam = new(305, 300), cmbSkillParam = new(305, 300), itemParam = new(280, 160);
    public Vector4 skillIconParam = new(89, 87, 0, 95);
    public Vector4 skillDescParam = new(250, 160, 0, -70), cmbSkillDescParam = new(250, 160, 0, -70);
    public Vector4 itemDescParam = new(250, 90, 0, -45);
    public float initDescFontSize = 24, skillDescFontSize = 20, cmbSkillDescFontSize = 24, itemDescFontSize = 18;
    public float minWidth = 100, maxWidth = 400, minHeight = 100, maxHeight = 200, borderSize = 8;

    /// <summary>The space below a description if there is no button.</summary>
    public float footMargin = 26;

    /// <summary>
    /// Null until the first SetData. Until then CloseThis does nothing, and a close button only
    /// posts the event.
    /// </summary>
    private TipsData? showData;

    public float Width => bg.Transform.Width;
    public float Height => bg.Transform.Height;

    public void SetData(TipsData request)
    {
        showData = request;
        // Items and discs colour the label orange. Without this reset, a text or skill shown after
        // them would stay orange.
        LabelTxt.Value = "";
        LabelTxt.Color = Color.White;

        // A tooltip of an unknown type stays an empty box.
        LabelTxt.Owner.SetActive(Enum.IsDefined(request.type));

        // Despite the name, true shows the panel.
        hitPanel.Owner.SetActive(request.isHideHitPanel);
        SkillTipsCont.SetActive(request.type == TipsType.Skill);
        CmbSkillTipsCont.SetActive(request.type is TipsType.CombinedSkill or TipsType.CombinedSkillShowUnit);
        itemTipsCont.SetActive(request.type == TipsType.Item);
        DiskCont.SetActive(request.type == TipsType.Disk);
        switch (request.type)
        {
            // A null or an object of another class becomes null through "as", and the methods
            // below then write empty texts.
            case TipsType.Ordinary: ShowText(request.data as string); break;
            case TipsType.Skill: ShowSkill(request.data as MSkillData, request); break;
            case TipsType.Item: ShowItem(request.data as PropData); break;
            case TipsType.Disk: ShowDisc(request.data as DiscData); break;

            // Despite the names, both types show the units of the skill.
            case TipsType.CombinedSkill or TipsType.CombinedSkillShowUnit:
                ShowUnionSkill(request.data as UnionSkillData, request);
                break;
        }

        // Over the gacha screen the box has no tint, whatever its template says. This rule is as old as the game.
        if (SceneConstant.UIContainer?.Find("GachaUI") != null) bg.Color = Color.White;
    }

    /// <summary>Called when the player taps beside the tooltip.</summary>
    public void CloseThis()
    {
        // Only this way of closing obeys isHitHide. The close buttons call Close directly.
        if (showData is { isHitHide: true }) Close();
    }

    protected override void OnCreated()
    {
        closeBtn.Clicked.Add(Close);
        cmbCloseBtn.Clicked.Add(Close);
    }

    private void Close()
    {
        // The callback runs before the event is posted, so it must not expect the tooltip to be
        // closed yet.
        showData?.CallBackEvent?.Invoke();
        EngineEventManager.Post(EngineEventType.HIDE_TIPS);
    }

    private void ShowText(string? text)
    {
        var least = new Vector2(minWidth, minHeight);
        var most = new Vector2(maxWidth, maxHeight);
        var border = new Vector2(borderSize);

        // The text is measured in the largest box. Then the box shrinks to the text.
        Arrange(most, new Vector4(most - border, 0, 0), initDescFontSize, TextAlignment.Centre);
        LabelTxt.Value = text ?? "";
        var needed = new Vector2(MathF.Ceiling(LabelTxt.PreferredWidth), MathF.Ceiling(LabelTxt.PreferredHeight));
        // With the default sizes, a text of 151 x 30 needs 159 x 38 with the border. The least
        // height raises that to 159 x 100, and the label gets 151 x 92.
        bg.Transform.Size = Vector2.Clamp(needed + border, least, most);
        LabelTxt.Transform.Size = bg.Transform.Size - border;
    }

    private void ShowSkill(MSkillData? skill, TipsData request)
    {
        // This has to come before ShrinkToDescription, which checks whether the button is active
        // to choose the space below the text.
        ShowCloseButton(closeBtn, request);
        Arrange(skillParam, skillDescParam, skillDescFontSize);
        SkillTipsCont.Transform.Size = skillParam;
        Place(icon.Transform, skillIconParam);
        nameTxt.Value = skill?.name ?? "";
        // The whole row disappears if there is no skill or its PowerStat is UNKNOWN. Otherwise any
        // value but MAGIC gets the label "gongji".
        powerTxt.Owner.Parent!.SetActive(skill is { PowerStat: not EDependType.UNKNOWN });
        powerTxt.Value = LanguageManager.Get(skill?.PowerStat == EDependType.MAGIC ? "moli" : "gongji");
        LabelTxt.Value = skill is null ? "" : skill.description + CooldownText(skill, request.skillCD);
        UIIconFactory.GetSkillIcon(skill, icon);
        ShrinkToDescription(SkillTipsCont, closeBtn);
    }

    private static string CooldownText(MSkillData skill, float cooldown)
    {
        if (cooldown <= 0) return "";

        // This is 1, unless it was changed in the developers' panel.
        var developersFactor = GlobalManager.GetInstance().battleSpeedScale;
        var seconds = (int)cooldown;
        // Both times are cut to whole seconds before they are compared, so 10.9 against a usual 10
        // stays uncoloured, while 8.7 shows a green 8. A skill that isn't an MActiveSkill is
        // compared with itself and never gets a colour.
        var usual = skill is MActiveSkill active ? (int)(active.waitTime / developersFactor) : seconds;
        const string green = "#00FF00FF", red = "#FF0000FF";
        var number = $"{seconds}";
        if (seconds < usual) number = $"<color={green}>{seconds}</color>";
        if (seconds > usual) number = $"<color={red}>{seconds}</color>";
        return $"({LanguageManager.Get("jinengcdxmiao", number)})";
    }

    private void ShowItem(PropData? item)
    {
        Arrange(itemParam, itemDescParam, itemDescFontSize);
        LabelTxt.Value = item?.mData?.description ?? "";
        LabelTxt.Color = UIColorManager.Orange;
        itemNameTxt.Value = item?.mData?.name ?? "";
        itemNameTxt.Color = UIColorManager.Orange;
        propItem.SetData(item);
        ShrinkToDescription(itemTipsCont);
    }

    private void ShowDisc(DiscData? disc)
    {
        // Discs borrow the box and label layout of the combined skills, so a change to those two
        // values moves both.
        Arrange(cmbSkillParam, cmbSkillDescParam, initDescFontSize);
        // The description holds line breaks as a backslash and an "n", which the label needs as
        // real line breaks.
        LabelTxt.Value = disc?.mDisc?.description.Replace("\\n", "\n") ?? "";
        LabelTxt.Color = UIColorManager.Orange;
        diskNameTxt.Value = disc?.mDisc?.name ?? "";
        diskItem.Owner.SetActive(disc is not null);
        if (disc is not null) diskItem.setInfo(disc, isShowEquip: true);
        ShrinkToDescription(DiskCont);
    }

    private void ShowUnionSkill(UnionSkillData? union, TipsData request)
    {
        ShowCloseButton(cmbCloseBtn, request);
        Arrange(cmbSkillParam, cmbSkillDescParam, cmbSkillDescFontSize);
        var skill = union?.skillData?.unitSkill;
        cmbSkillNameTxt.Value = skill?.name ?? "";
        LabelTxt.Value = skill?.description ?? "";
        if (skill is not null && SkillManager.GetInstance().isDebug) LabelTxt.Value += $"\nid:{skill.id}";
        // Units fill the slots in order. With two units, the slots from the third on move to
        // hideUnitCont; units beyond the last slot aren't shown.
        foreach (var (index, slot) in unitItemList.Index())
        {
            var unit = union?.userUnitList.ElementAtOrDefault(index);
            if (unit is not null) slot.SetUnitData(unit);
            slot.Owner.SetParent(unit is null ? hideUnitCont : showUnitCont);
        }

        ShrinkToDescription(CmbSkillTipsCont, cmbCloseBtn);
    }

    private static void ShowCloseButton(GameButton button, TipsData request)
    {
        button.Owner.SetActive(request.isShowBtn);
        button.Text = string.IsNullOrEmpty(request.lableStr) ? LanguageManager.Get("queren") : request.lableStr;
    }

    /// <summary>
    /// Restores the full layout, since the last tooltip may have shrunk the box. The default
    /// alignment also undoes the centring by ShowText.
    /// </summary>
    private void Arrange(Vector2 size, Vector4 textBounds, float fontSize, TextAlignment alignment = TextAlignment.UpperLeft)
    {
        bg.Transform.Size = size;
        Place(LabelTxt.Transform, textBounds);
        LabelTxt.Style = LabelTxt.Style with { Size = fontSize, Alignment = alignment };
    }

    /// <summary>
    /// Needs the full layout from Arrange and the final text, because it measures both. With the
    /// default item layout, the space above is 80 - (-45) - 45 = 80. A text 40 high then gives a
    /// box of 80 + 40 + 26 = 146, with the label at 73 - 80 - 20 = -27.
    /// </summary>
    private void ShrinkToDescription(SceneObject parts, GameButton? button = null)
    {
        // Only the description gets smaller. The space above it stays, and with a button also the space below it.
        var label = LabelTxt.Transform;
        var spaceAbove = Height / 2 - label.LocalPosition.Y - label.Height / 2;
        var spaceBelow = button is { Owner.ActiveSelf: true } ? Height - spaceAbove - label.Height : footMargin;
        // The label never grows beyond its layout height, however long the text is.
        label.Height = Math.Min(label.Height, MathF.Ceiling(LabelTxt.PreferredHeight));
        bg.Transform.Height = spaceAbove + label.Height + spaceBelow;
        parts.Transform.Height = bg.Transform.Height;

        // The description's place is measured from the middle of the box, and the box is smaller now.
        label.LocalPosition = label.LocalPosition with { Y = Height / 2 - spaceAbove - label.Height / 2 };
    }

    /// <summary>
    /// X and Y are the size, Z and W the place. The default skillIconParam thus means 89 x 87 at
    /// (0, 95).
    /// </summary>
    private static void Place(Transform part, Vector4 sizeAndPlace)
    {
        part.Size = sizeAndPlace.AsVector2();
        part.LocalPosition = new Vector3(sizeAndPlace.Z, sizeAndPlace.W, 0);
    }
}
