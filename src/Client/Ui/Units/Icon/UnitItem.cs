namespace Yorunami.Client;

/// <summary>The icon of a unit. Each template has only the parts that it needs.</summary>
public partial class UnitItem : Component
{
    private const int LongestName = 6;
    private const float LevelSize = 20, SkillIconScale = 0.4f;

    [Wired] public GameImage icon = null!;
    [Wired] public Text levelTxt = null!;

    /// <summary>The rows of stars of an ordinary and of an evolved unit.</summary>
    [Wired] public SceneObject startCont = null!, evolutionStartCont = null!;
    public Image? frame, element;
    public Text? maskLevelTxt, pNameTxt;
    public SceneObject? isLock, isNewIcon;

    /// <summary>The mark of the player's main unit, which is shown in place of a lock.</summary>
    public SceneObject? isTop;

    /// <summary>The mark of a friend's unit, and the mark of an official account's unit.</summary>
    public SceneObject? friendTitleIcon, friendTitleIcon02;

    public GameImage? leaderSkillIcon;

    /// <summary>The frames by the unit's stars, from 1 on.</summary>
    public List<Sprite> frames = [];

    /// <summary>The signs of the elements, from fire on.</summary>
    public List<Sprite> elements = [];

    /// <summary>A picture for each number of stars. Only the preview of an awakened unit has them.</summary>
    public List<SceneObject> otherStarList = [];

    public UnitItemType showType;
    public UnitCrop crop;

    /// <summary>Whether <see cref="SetUnitData"/> loads the picture. If not, call <see cref="ShowIcon"/>.</summary>
    public bool isInitIcon = true;

    public bool isShowLockIcon = true, isShowTopIcon = true, isShowFriendTitle = true;
    public bool isShowSkillIcon, isShowPlayerName;

    /// <summary>Whether <see cref="ShowIcon"/> has loaded the picture. It does so only once.</summary>
    public bool iconIsInit;

    private bool isSetData;

    public UserUnitData? data { get; set; }

    public int unitId => data?.unitId ?? -1;

    public bool IsNullData => data is null;

    public UserUnitData? GetUnitData() => data;

    /// <summary>
    /// Shows a unit in an icon that shows none yet. An icon that has shown another unit must be emptied first, for example with
    /// <see cref="Clear"/>. Otherwise it may keep the lock or the mark of the main unit.
    /// </summary>
    public void SetUnitData(UserUnitData? unit)
    {
        isSetData = true;
        if (unit is null)
        {
            Clear();
            return;
        }

        data = unit;
        if (isInitIcon) SetIcon();
        ShowElement();
        SetLevel(unit.lv);
        SetStarLevel(unit.starLevel);
        SetPlayerName(unit.playerName);
        SetLockStyle();
        ShowLeaderSkillIcon();
        ShowUnitTitle();
        if (!showType.ShowsLevel) ShowLevel(false);
    }

    public void Clear()
    {
        data = null;
        UIIconFactory.GetUnitIcon(UIIconFactory.NoUnit, icon);
        ShowElement();
        SetLevel(0);
        SetStarLevel(0);
        SetPlayerName("");
        Show(
            false, isLock, isTop, isSelAndAwake_Main, isSelAndAwake_Material, isNewIcon, leaderSkillIcon?.Owner, friendTitleIcon);
        SetPlace(0);
        SetMask(null);
    }

    public void ClearOfData(UserUnitData unit) => ClearOfId(unit.unitId);

    public void ClearOfId(int id)
    {
        if (data?.unitId == id) Clear();
    }

    public void SetIcon()
    {
        if (data is null) return;
        if (crop == UnitCrop.Face) UIIconFactory.GetUnitIcon(data.mUnitId, icon);
        else icon.ShowSprite(crop == UnitCrop.Card ? data.iconSmall : data.iconBig);

        // This lets another thread decode the picture, while the list fills its other icons.
        icon.Sprite?.Texture.StartDecoding();
    }

    public void ShowIcon()
    {
        if (iconIsInit) return;
        iconIsInit = true;
        SetIcon();
    }

    /// <summary>Units that are only material for other units show no level.</summary>
    public void SetLevel(int level)
    {
        foreach (var text in (ReadOnlySpan<Text?>)[levelTxt, maskLevelTxt])
        {
            if (text == null) continue;

            text.Value = level == 0 ? "" : level.ToString();
            text.FontSize = LevelSize;

            // The children are the letters "Lv" before the number.
            foreach (var caption in text.Owner.Children) caption.SetActive(level != 0);
        }

        if (level == 0) return;

        var isHighest = level >= data?.maxLevel;
        levelTxt.Color = isHighest ? UIColorManager.UnitRed : Color.White;

        // The highest level is red. Red can't be read within the usual dark rim, so the rim is white.
        var rim = isHighest ? Color.White : Palette.Rim;
        if (levelTxt.Style.RimColor != rim) levelTxt.Style = levelTxt.Style with { RimColor = rim };
        ShowLevel(data?.mUnitData?.specialType is UnitSpecialType.Ordinary or UnitSpecialType.LockUnit);
    }

    public void SetStarLevel(int stars)
    {
        if (frames.Count > 0) frame?.Sprite = frames[Math.Clamp(stars, 1, frames.Count) - 1];
        UnitStars.Show(startCont, evolutionStartCont, stars, data?.isEvolution);
        for (var i = 0; i < otherStarList.Count; i++)
            otherStarList[i].SetActive(showType == UnitItemType.UnitAwakeItem && stars == i + 1);
    }

    public void SetPlayerName(string? name)
    {
        if (pNameTxt == null) return;
        var letters = new System.Globalization.StringInfo(isShowPlayerName ? name ?? "" : "");
        pNameTxt.Value = letters.LengthInTextElements > LongestName
            ? letters.SubstringByTextElements(0, LongestName) + "..."
            : letters.String;
        pNameTxt.Owner.SetActive(isShowPlayerName);
    }

    public void SetLockStyle()
    {
        if (data is null) return;
        if (!data.IsMainUnit) Show(isShowLockIcon && data.isLocked, isLock);
        else if (isShowTopIcon) Show(true, isTop);
    }

    public void ShowLeaderSkillIcon()
    {
        if (!isShowSkillIcon || leaderSkillIcon == null) return;
        var skill = data?.mUnitData?.LeaderSkill;
        leaderSkillIcon.Transform.LocalScale = new Vector3(SkillIconScale);
        leaderSkillIcon.Owner.SetActive(skill is not null);
        if (skill is not null) UIIconFactory.GetSkillIcon(skill, leaderSkillIcon);
    }

    /// <summary>Shows whether the unit belongs to a friend or to an official account.</summary>
    public void ShowUnitTitle()
    {
        if (!isShowFriendTitle || friendTitleIcon == null) return;
        if (data?.listType != UnitOrigin.Friend)
        {
            Show(false, friendTitleIcon, friendTitleIcon02);
            return;
        }

        var owner = FriendManager.Instance.friendInfoList_myFriend.FindLast(friend => friend.playerID == data.playerId);
        if (owner is not null) EngineLog.QuietWarning("好友不为null");
        var isOfficial = owner?.Card.IsOfficial == true;
        Show(isOfficial, friendTitleIcon02);
        Show(!isOfficial, friendTitleIcon);
    }

    /// <summary>Does nothing. Screens that know whether the unit is new show <see cref="isNewIcon"/> themselves.</summary>
    public void SetNewIcon()
    {
    }

    protected override void OnStarted()
    {
        btn?.Clicked.Add(OnClickEvent);
        if (!isSetData) Clear();
    }

    private static void Show(bool shown, params ReadOnlySpan<SceneObject?> marks)
    {
        foreach (var mark in marks) mark?.SetActive(shown);
    }

    private void ShowLevel(bool shown) => Show(shown, levelTxt.Owner, maskLevelTxt?.Owner);

    private void ShowElement()
    {
        element?.Sprite = elements.ElementAtOrDefault((int)(data?.elementalType ?? 0) - 1);
        element?.Enabled = element.Sprite != null;
    }
}
