namespace Yorunami.Client;

/// <summary>
/// Draws the battle's HUD. A component beside <see cref="BattleUIManage"/> provides it. Only moments are told here; what
/// lasts is read each frame from <see cref="BattleUIManage"/>, <see cref="SkillManager"/>, <see cref="HeroSelectedManage"/>
/// and the units. Titles have the time that <see cref="BattlePace"/> gives them.
/// </summary>
public interface IBattleCanvas
{
    void SetMode(BattleModel model);

    /// <summary>A unit has entered for the first time. Its bars stay until it reads as none.</summary>
    void AddUnit(BattleHero unit);

    void ShowHpChange(BattleHero unit, HpChange change);

    void ShowBuffName(BattleHero unit, MAttachBuff buff);

    /// <param name="waveIndex">Counted from 0.</param>
    void ShowWaveTitle(int waveIndex, int waveCount, bool isBoss);

    /// <summary>Plays a scene, if there is one. It takes as long as the reader likes.</summary>
    void TellStory(string? label, Action finished);

    void ShowArenaTitle(ArenaPlayerData opponent);

    /// <summary>The versus title of the player, the partner and two opponents. It stands until it is hidden.</summary>
    void ShowPvpTitle(IReadOnlyList<PVPUserData> players);

    void HidePvpTitle();

    /// <summary>The cut-in of a union skill; the stage performs the skill once it is over.</summary>
    void ShowCutIn(BattleCombinationHero union);

    void ShowTreasureBox(TreasureBoxData box);

    /// <summary>The battle is over: opens the result, or the defeat panel.</summary>
    void ShowEnding(BattleEnding ending);
}
