namespace Yorunami.Client;

/// <summary>Builds units' models and the effect of their element.</summary>
public static class UserModelManager
{
    /// <param name="localScale">Not used: the record's zoom sets the size.</param>
    /// <param name="isUiModel">The model rests at ease instead of on guard.</param>
    public static Unit3DModel? InitUnitModel(
        SceneObject parent, MUnitStructureList? structure, Vector3 localPosition, Vector3 localScale, bool isUiModel)
    {
        if (structure is null) return null;
        var model =
            ResoucesManage.LoadPrefab(structure.path, parent, localPosition, new Vector3(structure.zoom))?.Add<Unit3DModel>();
        if (model == null) return null;
        (model.hpPosTop, model.hpPosBottom) = (structure.hpPosTop, structure.hpPosBottom);
        model.Owner.Layer = parent.Layer;
        model.Figure.Animator.RestState = isUiModel ? FigureStates.Rest : FigureStates.Idle;
        return model;
    }

    /// <summary>Replaces the parent's children with the element's effect.</summary>
    public static void InitUnitElementEffect(EElementalType element, SceneObject parent, Vector3 localPosition, Vector3 localSize)
    {
        foreach (var child in parent.Children) child.DestroyNow();
        var effect = ResoucesManage.LoadPrefab(PrefabPaths.UNIT_MODEL_EFFECT_PATH + element, parent, localPosition, localSize);
        if (effect == null)
        {
            Log.Warning("魔灵属性特效加载失败！");
            return;
        }
        effect.SetActive(true);
        foreach (var part in effect.SelfAndDescendants()) part.Layer = parent.Layer;
    }
}
