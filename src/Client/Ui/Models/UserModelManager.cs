namespace Yorunami.Client;

public static class UserModelManager
{
    public static readonly Vector3 SeenFromFront = new(0, 180, 0);

    /// <summary>Creates a unit's figure, or returns null if there is no record or no figure for it.</summary>
    /// <param name="localScale">Not used, since the record has the size.</param>
    /// <param name="isUiModel">Whether the figure stands at ease, as on screens, and not ready to fight.</param>
    public static Unit3DModel? InitUnitModel(
        SceneObject parent, MUnitStructureList? structure, Vector3 localPosition, Vector3 localScale, bool isUiModel)
    {
        if (structure is null) return null;
        var model =
            ResoucesManage.LoadPrefab(structure.path, parent, localPosition, new Vector3(structure.zoom))?.Add<Unit3DModel>();
        if (model == null) return null;

        model.hpPosTop = structure.hpPosTop;
        model.hpPosBottom = structure.hpPosBottom;
        model.Owner.Layer = parent.Layer;
        model.Figure.Animator.RestState = isUiModel ? FigureStates.Rest : FigureStates.Idle;
        return model;
    }

    /// <summary>Replaces all children of the parent by the effect of an element.</summary>
    public static void InitUnitElementEffect(
        EElementalType element, SceneObject parent, Vector3 localPosition, Vector3 localScale)
    {
        foreach (var child in parent.Children) child.DestroyNow();
        var effect = ResoucesManage.LoadPrefab(PrefabPaths.UNIT_MODEL_EFFECT_PATH + element, parent, localPosition, localScale);
        if (effect == null)
        {
            Log.Warning("魔灵属性特效加载失败！");
            return;
        }

        effect.SetActive(true);
        foreach (var part in effect.SelfAndDescendants()) part.Layer = parent.Layer;
    }
}
