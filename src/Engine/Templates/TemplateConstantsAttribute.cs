namespace Yorunami.Engine;

/// <summary>Lets templates write the constants of a class by name: <c>InkMinor</c> is "ink-minor".</summary>
[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
public sealed class TemplateConstantsAttribute(Type holder) : Attribute
{
    public Type Holder => holder;
}
