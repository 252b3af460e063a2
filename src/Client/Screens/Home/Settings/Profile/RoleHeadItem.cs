namespace Yorunami.Client;

/// <summary>
/// A picture that the player can choose for themselves. If it shows a person whom the player hasn't met, picture and name are
/// hidden.
/// </summary>
public sealed class RoleHeadItem : Component
{
    [Wired] public GameImage headImg = null!;
    [Wired] public SceneObject selImg = null!, wImg = null!, mImg = null!, unknown = null!;
    [Wired] public Text label = null!;

    /// <summary>
    /// Raised when the player chooses the picture. The picture that the player has now also raises this as soon as it is shown.
    /// </summary>
    public Signal<RoleHeadItem> Selected { get; } = new();

    /// <summary>The person on the picture, or null for the default picture.</summary>
    public MNpcRole? data { get; private set; }

    /// <summary>Whether the player can choose the picture.</summary>
    public bool isOpenSel { get; private set; }

    /// <summary>The picture's name, which the server stores. It is empty for the default picture.</summary>
    public string Head => data?.image_resource_name ?? "";

    public void SetData(MNpcRole? role, bool isOpen)
    {
        data = role;
        isOpenSel = isOpen;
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

        // The texture is prepared now, so that it doesn't hold up the frame in which the picture is scrolled into sight.
        headImg.Sprite?.Texture.StartDecoding();

        var name = data?.name ?? LanguageManager.Get("headDefault");
        label.Value = isOpenSel ? name : "？？？";
        var isPlayersPicture = Head == DataManage.Player.snsIconUrl;
        if (isPlayersPicture) OnSelEvent();
    }
}
