namespace Yorunami.Client;

/// <summary>Shows a unit on a stand, in the light of its element. The player can turn the unit.</summary>
public sealed class ModeStand : Component
{
    [Wired] public SceneObject modelCont = null!, unitEffCont = null!;
    [Wired] public MouseDragRotation mouseDragScript = null!;

    public List<AlphaGroup> lights = [];

    /// <summary>How far the figure is turned at first, in degrees. At 180 it looks straight at the player.</summary>
    public float angle = 180;

    /// <summary>The side to which the figure strikes when it attacks: 1 for the right, −1 for the left.</summary>
    public int facing = 1;

    /// <summary>Wider figures are made smaller.</summary>
    public float widest = 300;

    public MUnit? Shown { get; private set; }

    public void Show(MUnit unit)
    {
        modelCont.Transform.LocalAngles = new Vector3(0, angle, 0);
        if (unit == Shown || unit.structureData is not { } structure) return;
        Shown = unit;

        // After a tap on the figure, this unit speaks, and not the player's main unit.
        mouseDragScript.speaker = unit;
        GameUtilTool.ClearChild(modelCont, isImmediate: true);
        var place = new Vector3(structure.uiOffsetX, structure.uiOffsetY, 0);
        mouseDragScript.unit3DModel =
            UserModelManager.InitUnitModel(modelCont, structure, place, new Vector3(structure.zoom), isUiModel: true);
        if (mouseDragScript.unit3DModel?.Figure is { } figure)
        {
            figure.Facing = facing;
            Fit(figure);
        }

        var element = (EElementalType)unit.mElementalId;
        UserModelManager.InitUnitElementEffect(element, unitEffCont, Vector3.Zero, Vector3.One);
        lights.ForEach(light => light.Tint = element.Tones.Light);
    }

    // Wide wings, for example, would reach under the buttons beside the stand.
    private void Fit(Figure figure)
    {
        var width = 2 * (figure.Art?.Sheet?.HalfWidth ?? 0) * figure.Transform.LocalScale.X * modelCont.Transform.LocalScale.X;
        if (width > widest) figure.Transform.LocalScale *= widest / width;
    }

    /// <summary>Lets the figure play one of its animations whose names begin like this, chosen by chance.</summary>
    public void Perform(string clipPrefix) => mouseDragScript.unit3DModel?.PlayRandomStop(clipPrefix);
}
