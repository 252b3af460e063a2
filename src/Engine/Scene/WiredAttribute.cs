namespace Yorunami.Engine;

/// <summary>
/// Marks a field that the component's template must fill; the lint reports a template that leaves it empty. A nullable field may
/// stay empty.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class WiredAttribute : Attribute;
