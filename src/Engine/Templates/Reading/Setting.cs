namespace Yorunami.Engine;

/// <summary>One attribute of a template.</summary>
internal sealed record Setting(string Name, string Value, Origin Origin);
