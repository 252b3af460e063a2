/*
 * Keeps the holder's energy from filling through HoldingSkillBuff; ShownBuff.For picks it for
 * ICE_BUFF.
 */
namespace Yorunami.Client;

public sealed class IceSkillBuff(BattleHero holder, BuffLogic buff) : HoldingSkillBuff(holder, buff);
