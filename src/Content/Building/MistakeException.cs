namespace Hourgate.Content;

/// <summary>A mistake in an edited file, as what was expected instead; whoever reads the file adds the place.</summary>
sealed class MistakeException(string expected) : Exception(expected);
