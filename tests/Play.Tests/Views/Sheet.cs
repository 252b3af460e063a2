namespace Yorunami.Play.Tests;

/// <summary>A view without a look, which the back key closes.</summary>
internal sealed class Sheet : GameView
{
    public bool HidesParent { set => isHideParentPanel = value; }

    public static Sheet Make(bool hidesParent, bool isChild = false)
    {
        var sheet = new SceneObject("Sheet", SceneConstant.UIContainer).Add<Sheet>();
        (sheet.isHideParentPanel, sheet.isChildPanel) = (hidesParent, isChild);
        return sheet;
    }

    protected override void OnBackKey() => Close();
}
