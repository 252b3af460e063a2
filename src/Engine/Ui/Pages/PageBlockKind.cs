/*
 * Decides which component PageBox.Build adds to show a block.
 */
namespace Yorunami.Engine;

internal enum PageBlockKind { Box, Text, Picture }
