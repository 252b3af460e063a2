/*
 * Pairs a product ID with an integer; equality compares both.
 */
namespace Yorunami.Client;

[Unused("The store has products of its own")]
public sealed record ProductModel(string productID, int jp_account);
