namespace Yorunami.Client;

/// <summary>Shows a unit's figure with a light and an effect in the colour of its element.</summary>
public sealed class UnitStage : Component
{
    [Wired] public FigureStand ModelCont = null!;
    [Wired] public SceneObject effectContainer = null!;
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
