/*
 * Numbers the elements from 0; Elements takes each kanji by that number, so both orders must
 * match.
 */
namespace Yorunami.Pack;

public enum Element
{
    /// <summary>
    /// Must stay 0: Elements.Find returns the default value for an unknown word.
    /// </summary>
    None,
    Fire,
    Water,
    Wind,
    Light,
    Dark,
}
