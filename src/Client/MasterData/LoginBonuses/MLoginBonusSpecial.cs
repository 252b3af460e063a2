/*
 * Gives the special calendar its own table; MDatedLoginBonus decodes the rows.
 */
namespace Yorunami.Client;

public sealed class MLoginBonusSpecial : MDatedLoginBonus;
