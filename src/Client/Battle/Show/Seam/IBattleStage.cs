namespace Yorunami.Client;

/// <summary>
/// Draws the battle's 3D side. A component beside <see cref="BattleMain"/> provides it; without one the battle is silent.
/// A stage only draws, and keeps to <see cref="BattlePace"/>: the battle neither waits for it nor hears from it.
/// </summary>
public interface IBattleStage
{
    /// <summary>The HUD, as a view. Without one there is a HUD that nobody sees.</summary>
    BattleUIManage? OpenHud();

    /// <summary>
    /// The map, with a child for each camera set-up that holds "Enemy" and "Friend". What it lacks is made bare.
    /// </summary>
    SceneObject? LoadMap(string path, Color tint, SceneObject parent);

    /// <summary>A formation with one <see cref="BattleHero"/> a place, in slot order. What it lacks is made bare.</summary>
    SceneObject? LoadFormation(string path, SceneObject parent);

    /// <summary>The unit's figure, unseen until it enters. It belongs under the unit's object and goes with it.</summary>
    IUnitFigure CreateFigure(BattleHero unit);

    /// <summary>The wave's title is over: the battle camera takes the picture.</summary>
    void EnableCamera();

    /// <summary>Plays an action with its effects, sounds and camera work.</summary>
    void Perform(SkillEmitter action);

    /// <summary>Plays an effect of the tables on an object: the recovery between waves, a boss's entrance.</summary>
    /// <param name="subject">The figure that the effect is about, if any.</param>
    void PlayEffect(MEffect effect, SceneObject target, IUnitFigure? subject);

    /// <summary>The wave that was just won has left a treasure box.</summary>
    void DropTreasureBox(TreasureBoxData box);
}
