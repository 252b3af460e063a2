namespace Yorunami.Engine;

/// <summary>A part of a page's text that is a link or stressed.</summary>
/// <param name="Link">Null for stressed words.</param>
internal readonly record struct PageSpan(Range Characters, Uri? Link);
