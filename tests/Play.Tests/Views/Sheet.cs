namespace Yorunami.Play.Tests;

/// <summary>A view without a look, which the back key closes.</summary>
internal sealed class Sheet : GameView
{
    public const string Template = "Kit/Paper";

    public bool HidesParent { set => isHideParentPanel = value; }

    /// <summary>It moves as a dialog does.</summary>
    public bool Moves { get; set; }

    public int Arrivals { get; private set; }

    public static Sheet Make(bool hidesParent, bool isChild = false)
    {
        var sheet = new SceneObject("Sheet", SceneConstant.UIContainer).Add<Sheet>();
        (sheet.isHideParentPanel, sheet.isChildPanel) = (hidesParent, isChild);
        return sheet;
    }

    public override IViewAnimation? PlayMoveInAnimation() =>
        Moves ? PlayMoveInAnimation(Owner.Add<DialogViewAnimation>()) : base.PlayMoveInAnimation();

    public override IViewAnimation? PlayMoveOutAnimation() =>
        Moves ? PlayMoveOutAnimation(Owner.Add<DialogViewAnimation>()) : base.PlayMoveOutAnimation();

    protected override void OnMoveInComplete() => Arrivals++;

    protected override void OnBackKey() => Close();
}
