/*
 * Gives the daily calendar its own table; MDatedLoginBonus decodes the rows.
 */
namespace Yorunami.Client;

public sealed class MLoginBonusDaily : MDatedLoginBonus;
