namespace Yorunami.Engine;

/// <summary>Some characters of a block: a link, or without one, stressed words.</summary>
internal readonly record struct PageSpan(Range Characters, Uri? Link);
