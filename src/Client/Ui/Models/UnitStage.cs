namespace Yorunami.Client;

/// <summary>A unit's figure in the light of its element, with its feet on this object.</summary>
public sealed class UnitStage : Component
{
    [Wired] public FigureStand ModelCont = null!;
    [Wired] public SceneObject effectContainer = null!;

    /// <summary>Takes the colour of the element.</summary>
    [Wired] public Image halo = null!;

    private EElementalType? element;

    public void Show(UserUnitData unit)
    {
        ModelCont.Show(unit.structureData);
        if (element == unit.elementalType) return;
        element = unit.elementalType;
        halo.Color = unit.elementalType.Tones.Light;
        UserModelManager.InitUnitElementEffect(unit.elementalType, effectContainer, Vector3.Zero, new Vector3(ModelCont.Height));
    }
}
