namespace Yorunami.Client;

/// <summary>One of the heads to choose from. Somebody who hasn't been met has neither picture nor name.</summary>
public sealed class RoleHeadItem : Component
{
    [Wired] public GameImage headImg = null!;
    [Wired] public SceneObject selImg = null!, wImg = null!, mImg = null!, unknown = null!;
    [Wired] public Text label = null!;

    /// <summary>Tells of a head that may be chosen; the present one tells of itself as soon as it is shown.</summary>
    public Signal<RoleHeadItem> Selected { get; } = new();

    /// <summary>None for the default picture.</summary>
    public MNpcRole? data { get; private set; }

    public bool isOpenSel { get; private set; }

    /// <summary>What the server stores for it.</summary>
    public string Head => data?.image_resource_name ?? "";

    public void SetData(MNpcRole? role, bool isOpen)
    {
        (data, isOpenSel) = (role, isOpen);
        ShowData();
    }

    public void OnSelEvent()
    {
        if (isOpenSel) Selected.Invoke(this);
    }

    public void EnterSel() => selImg.SetActive(true);

    public void CancelSel() => selImg.SetActive(false);

    private void Tapped()
    {
        if (isOpenSel) UiSound.Select();
        else Toast.Show(LanguageManager.Get("headLocked"), "icon/lock");
        OnSelEvent();
    }

    private void ShowData()
    {
        var isWoman = DataManage.Player.gender == UIIconFactory.Woman;
        wImg.SetActive(data is null && isWoman);
        mImg.SetActive(data is null && !isWoman);
        unknown.SetActive(!isOpenSel);
        headImg.Owner.SetActive(data is not null && isOpenSel);
        if (headImg.Owner.ActiveSelf) UIIconFactory.GetRoleImage(Head, ERoleImageType.thum, headImg);

        // Painted now, beside the frames, it doesn't hold up the scrolling that first shows it.
        headImg.Sprite?.Texture.Prepare();
        label.Value = !isOpenSel ? "？？？" : data?.name ?? LanguageManager.Get("headDefault");
        if (Head == DataManage.Player.snsIconUrl) OnSelEvent();
    }
}
