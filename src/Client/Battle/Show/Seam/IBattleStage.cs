namespace Yorunami.Client;

/// <summary>
/// Draws the battle's map, units and effects. It is a component beside <see cref="BattleMain"/>; a battle without a picture has
/// a <see cref="SilentStage"/>. <see cref="BattlePace"/> says how long everything takes, and the battle never waits for a stage.
/// </summary>
public interface IBattleStage
{
    /// <summary>Opens the HUD as a view. A stage without a picture returns null, and the battle makes an unseen HUD.</summary>
    BattleUIManage? OpenHud();

    /// <summary>
    /// Loads the map. The map has a child for each camera set-up, and each child has the objects "Enemy" and "Friend". If any of
    /// these objects is missing, the battle adds an empty one.
    /// </summary>
    SceneObject? LoadMap(string path, Color tint, SceneObject parent);

    /// <summary>
    /// Loads a formation: an object with a <see cref="BattleHero"/> for each place, in the places' order. The battle itself adds
    /// places that are missing.
    /// </summary>
    SceneObject? LoadFormation(string path, SceneObject parent);

    /// <summary>
    /// Makes the unit's figure, which can't be seen until the unit enters. The figure is a child of the unit's object, and is
    /// destroyed with that object.
    /// </summary>
    IUnitFigure CreateFigure(BattleHero unit);

    /// <summary>Switches to the battle's own camera, after the wave's title.</summary>
    void EnableCamera();

    void Perform(SkillEmitter action);

    /// <summary>Plays an effect of the tables, such as the healing between waves or a boss's entrance.</summary>
    /// <param name="place">The object at whose place the effect is played if there is no figure.</param>
    /// <param name="figure">
    /// The figure at whose feet and in whose colours the effect is played. If this is null, the object's own figure is taken, if
    /// it has one.
    /// </param>
    void PlayEffect(MEffect effect, SceneObject place, IUnitFigure? figure);

    void DropTreasureBox(TreasureBoxData box);
}
