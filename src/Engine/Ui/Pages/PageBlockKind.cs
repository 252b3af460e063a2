namespace Yorunami.Engine;

internal enum PageBlockKind { Paragraph, Title, Heading, Picture, Rule }
