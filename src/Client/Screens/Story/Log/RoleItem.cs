namespace Yorunami.Client;

/// <summary>The face of a person in the story log. A tap on it shows the person's profile.</summary>
public sealed class RoleItem : Component
{
    [Wired] public GameImage roleIcon = null!;
    [Wired] public SceneObject imgSelect = null!;
    [Wired] public Button btn = null!;
    [Wired] public Text label = null!;

    public Signal<MNpcRole> Tapped { get; } = new();

    /// <summary>
    /// The latest record of the person that the player has reached. The icon is always that of the person's first record.
    /// </summary>
    public MNpcRole data { get; set; } = null!;

    public bool IsSelected { get => imgSelect.ActiveSelf; set => imgSelect.SetActive(value); }

    public void setData(MNpcRole role)
    {
        data = role;
        label.Value = role.name;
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
