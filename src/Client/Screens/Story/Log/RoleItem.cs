namespace Yorunami.Client;

/// <summary>The face of somebody who has been met.</summary>
public sealed class RoleItem : Component
{
    [Wired] public GameImage roleIcon = null!;
    [Wired] public SceneObject imgSelect = null!;
    [Wired] public Button btn = null!;
    [Wired] public Text label = null!;

    public Signal<MNpcRole> Tapped { get; } = new();

    /// <summary>A later record of the same person may take the place of the first; the icon stays.</summary>
    public MNpcRole data { get; set; } = null!;

    public bool IsSelected { get => imgSelect.ActiveSelf; set => imgSelect.SetActive(value); }

    public void setData(MNpcRole role)
    {
        (data, label.Value) = (role, role.name);
        UIIconFactory.GetRoleImage(role.image_resource_name, ERoleImageType.thum, roleIcon);
    }

    public void onClick()
    {
        Tapped.Invoke(data);
        UiSound.Select();
    }

    protected override void OnCreated()
    {
        btn.Clicked.Add(onClick);
        IsSelected = false;
    }
}
