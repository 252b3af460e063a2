/*
 * Inherits the energy hold from HoldingSkillBuff; ShownBuff.For picks it for SLEEP_BUFF reports.
 */
namespace Yorunami.Client;

public sealed class SleepSkillBuff(BattleHero holder, BuffLogic buff) : HoldingSkillBuff(holder, buff);
