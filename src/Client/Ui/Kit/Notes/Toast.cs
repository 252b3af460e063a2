namespace Yorunami.Client;

/// <summary>A short notice above everything else, which disappears by itself and lets touches through.</summary>
public sealed class Toast : Component
{
    private const string TemplatePath = "Kit/Toast";

    [Wired] public Text words = null!;
    [Wired] public Image icon = null!;

    public static Toast? Current => SceneConstant.systemDlgCont.GetInTree<Toast>();

    /// <param name="icon">The path of a sprite, such as "icon/lock".</param>
    public static void Show(string text, string? icon = null)
    {
        Current?.Owner.Destroy();
        ResoucesManage.LoadPrefab<Toast>(TemplatePath, SceneConstant.systemDlgCont)?.Say(text, icon);
    }

    public void Say(string text, string? iconPath = null)
    {
        words.Value = text.Replace("\n", "");
        icon.Sprite = iconPath is null ? null : Resources.Find<Sprite>(iconPath);
        icon.Owner.SetActive(iconPath is not null);
    }

    // The template's animation calls this at its end.
    private void OnFaded() => Owner.Destroy();
}
