namespace Heist;

/// <summary>Where a sound goes, how much it comes from its place, and the distances of sounds that name none.</summary>
public record struct AudioBus(SoundGroup group, float spatialBlend, float minDistance, float maxDistance);
