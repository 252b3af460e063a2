namespace Yorunami.Client;

public sealed partial class TutorialViewController
{
    /// <summary>The overlay, or null while there is none. A destroyed overlay counts as none.</summary>
    public TutorialView? view { get => field == null ? null : field; set; }

    // The layer above all views. It stays when the scene changes.
    private static SceneObject Top => SceneConstant.UIContainer.Parent!.Find("top")!;

    public void Init(TutorialView view) => this.view = view;

    public TutorialView ShowTutorialView()
    {
        view ??= Top.GetInTree<TutorialView>() ?? Load(PrefabPaths.TUTORIAL_TUTORIALView_PATH, Top).Get<TutorialView>()!;
        return view;
    }

    public void CloseTutorialView()
    {
        view?.Owner.Destroy();
        view = null;
    }

    private static SceneObject Load(string path, SceneObject parent)
    {
        var made = ResoucesManage.LoadPrefab(path, parent)!;
        made.Name = Path.GetFileName(path);
        return made;
    }
}
