namespace Yorunami.Gallery;

/// <summary>
/// A page that is written as a template, in a file with the page's name. Controls that are called "hovered" or "pressed" are
/// shown in that state.
/// </summary>
internal abstract class SheetPage : GalleryPage
{
    public override float ShotTime => 0.5f;

    public override void Build(SceneObject canvas)
    {
        using var file = new StreamReader(GetType().Assembly.GetManifestResourceStream($"{Name}.xml")!);
        var sheet = new Template($"{Name}.xml", file.ReadToEnd()).Copy(canvas);
        foreach (var control in sheet.GetAllInTree<Control>())
        {
            if (control.Owner.Name == "hovered") control.OnEnter(default);
            if (control.Owner.Name == "pressed") control.OnPress(default);
        }

        foreach (var badge in sheet.GetAllInTree<NumberTips>(includeInactive: true))
        {
            if (badge.Owner.GetInTree<Text>(includeInactive: true)!.Value != "") badge.Show();
        }

        Fill(sheet);
    }

    /// <summary>Fills the page's controls, as the code of a screen would.</summary>
    protected virtual void Fill(SceneObject sheet) { }
}
