namespace Yorunami.Client;

/// <summary>
/// Draws the battle's HUD. It is a component beside <see cref="BattleUIManage"/>. What its bars and skill buttons show isn't
/// told by these methods: in each frame the canvas reads it from <see cref="BattleUIManage"/>, <see cref="SkillManager"/>,
/// <see cref="HeroSelectedManage"/> and the units. <see cref="BattlePace"/> says how long each title is shown.
/// </summary>
public interface IBattleCanvas
{
    /// <summary>Prepares what only battles of this mode need. Called before the first title.</summary>
    void PrepareFor(BattleModel model);

    /// <summary>Adds the bars of a unit that has entered the stage. They stay until the unit's view has been destroyed.</summary>
    void AddUnit(BattleHero unit);

    void ShowHpChange(BattleHero unit, HpChange change);

    void ShowBuffName(BattleHero unit, MAttachBuff buff);

    void ShowWaveTitle(int waveIndex, int waveCount, bool isBoss);

    /// <param name="label">The scene's label. If it is null, <paramref name="finished"/> is called at once.</param>
    /// <param name="finished">Called once the player has read the scene, however long that takes.</param>
    void TellStory(string? label, Action finished);

    void ShowArenaTitle(ArenaPlayerData opponent);

    /// <param name="players">The player, the partner and the two opponents.</param>
    void ShowPvpTitle(IReadOnlyList<PVPUserData> players);

    /// <summary>Hides the title of a live match, which stays until all players are ready.</summary>
    void HidePvpTitle();

    /// <summary>Shows the members of a union skill before the stage performs it.</summary>
    void ShowCutIn(BattleCombinationHero union);

    void ShowTreasureBox(TreasureBoxData box);

    /// <summary>Opens the screen that follows the battle: a result or the defeat panel.</summary>
    void ShowEnding(BattleEnding ending);
}
