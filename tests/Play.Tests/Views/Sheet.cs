namespace Yorunami.Play.Tests;

/// <summary>An empty view, for tests of how views open and close. The back key closes it.</summary>
internal sealed class Sheet : GameView
{
    public const string Template = "Kit/Paper";

    /// <summary>Whether the view hides the view below it, as a page does.</summary>
    public bool HidesParent { set => isHideParentPanel = value; }

    /// <summary>Whether the view moves in and out as a dialog does.</summary>
    public bool Moves { get; set; }

    /// <summary>How often the view has moved in to the end.</summary>
    public int Arrivals { get; private set; }

    public static Sheet Make(bool hidesParent, bool isChild = false)
    {
        var sheet = new SceneObject("Sheet", SceneConstant.UIContainer).Add<Sheet>();
        sheet.isHideParentPanel = hidesParent;
        sheet.isChildPanel = isChild;
        return sheet;
    }

    public override IViewAnimation? PlayMoveInAnimation() =>
        Moves ? PlayMoveInAnimation(Owner.Add<DialogViewAnimation>()) : base.PlayMoveInAnimation();

    public override IViewAnimation? PlayMoveOutAnimation() =>
        Moves ? PlayMoveOutAnimation(Owner.Add<DialogViewAnimation>()) : base.PlayMoveOutAnimation();

    protected override void OnMoveInComplete() => Arrivals++;

    protected override void OnBackKey() => Close();
}
