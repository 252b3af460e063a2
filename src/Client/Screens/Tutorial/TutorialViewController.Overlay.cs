namespace Yorunami.Client;

// The overlay on which every logic draws.
public sealed partial class TutorialViewController
{
    public TutorialView? view { get => field == null ? null : field; set; }

    /// <summary>The layer above all views. It outlives scenes.</summary>
    private static SceneObject Top => SceneConstant.UIContainer.Parent!.Find("top")!;

    public void Init(TutorialView view) => this.view = view;

    public TutorialView ShowTutorialView() => view ??= Top.GetInTree<TutorialView>()
        ?? Load(PrefabPaths.TUTORIAL_TUTORIALView_PATH, Top).Get<TutorialView>()!;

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
