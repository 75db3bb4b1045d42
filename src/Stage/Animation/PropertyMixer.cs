/*
 * Show mixes the track values of each player's leading property clip into channels, one for each
 * pair of target and property, and then writes the channels. Players are mixed in array order, so
 * a later one covers an earlier one by its weight. Clips are bound to channels when first shown
 * and the binding is kept, while clips and layers that move the same thing share its channel.
 * RemoveOffsets relies on the origins noted by earlier writes.
 */
namespace Stage;

/// <summary>Writes what the property clips of an animator's layers say, higher layers over lower ones by their weight.</summary>
internal sealed class PropertyMixer(SceneObject root)
{
    /// <summary>
    /// Entry i belongs to track i of the clip, and null marks a track without a target. Tracks
    /// added after the first showing are not bound.
    /// </summary>
    private readonly Dictionary<PropertyClip, Channel?[]> bindings = [];
    private readonly List<Channel> channels = [];

    public void Show(LayerPlayer[] players)
    {
        foreach (LayerPlayer player in players)
        {
            StateInfo state = player.Leading;
            if (state.Clip.Live() is not PropertyClip clip)
                continue;
            Channel?[] bound = Bind(clip);
            for (int i = 0; i < bound.Length; i++)
                bound[i]?.Mix(clip.Tracks[i].At(state.Phase * clip.Length), player);
        }
        // Writing may activate an object whose code steps this animator, and so add channels.
        for (int i = 0; i < channels.Count; i++)
            channels[i].Write();
    }

    /// <summary>Puts everything that was moved by an offset back in its own place.</summary>
    public void RemoveOffsets()
    {
        foreach (Channel channel in channels)
            channel.RemoveOffset();
    }

    private Channel?[] Bind(PropertyClip clip)
    {
        if (!bindings.TryGetValue(clip, out Channel?[]? bound))
            bindings[clip] = bound = ChannelsOf(clip);
        return bound;
    }

    private Channel?[] ChannelsOf(PropertyClip clip) =>
        [
            .. clip.Tracks.Select(track =>
            {
                SceneObject? owner = track.Child.Length == 0 ? root : root.Find(track.Child);
                Mortal? target = owner == null ? null : track.Property.Find(owner);
                if (target == null)
                {
                    Log.Warning($"{root.Path}: the clip {clip.Name} finds nothing to move in \"{track.Child}\".");
                    return null;
                }
                // Sharing the channel lets layers blend with each other; with two channels the
                // later write would simply replace the earlier.
                if (channels.Find(channel => channel.Moves(target, track.Property)) is not { } found)
                    channels.Add(found = new Channel(target, track.Property));
                return found;
            }),
        ];

    private sealed class Channel
    {
        private readonly Mortal target;
        private readonly Property property;
        private readonly Vector4 rest;
        /// <summary>
        /// Null until a layer mixes something in, and again after each write, so an unmixed channel
        /// leaves its target alone.
        /// </summary>
        private Vector4? wanted;
        private Vector4 shown;
        private Vector4 origin;
        private Vector4? written;
        private (LayerPlayer? Player, int Changes, Vector4 From) blend;

        public Channel(Mortal target, Property property)
        {
            (this.target, this.property) = (target, property);
            shown = rest = property.IsOffset ? Vector4.Zero : property.Read(target).Numbers;
        }

        public bool Moves(Mortal other, Property otherProperty) => ReferenceEquals(target, other) && property == otherProperty;

        /// <summary>A transition sets out from what was last shown, so turning back halfway never jumps.</summary>
        public void Mix(Vector4 value, LayerPlayer player)
        {
            if (player.InTransition)
            {
                // The start is taken once per transition and then kept; taking it every frame
                // would blend from a moving point.
                if (blend.Player != player || blend.Changes != player.Changes)
                    blend = (player, player.Changes, shown);
                value = Vector4.Lerp(blend.From, value, player.BlendProgress);
            }
            // With nothing mixed before, a rest of 2, a value of 10 and a weight of 0.25 give 4.
            wanted = player.Weight >= 1 ? value : Vector4.Lerp(wanted ?? rest, value, player.Weight);
        }

        public void Write()
        {
            if (wanted is not { } value || target == null)
                return;
            (wanted, shown) = (null, value);
            if (!property.IsOffset)
            {
                property.Write(target, value);
                return;
            }
            // A reading that differs from the last write means something else moved the target, so
            // that becomes the origin. With origin 5 and offset 2, 7 is written; reading 9 next
            // makes 9 the origin.
            if (property.Read(target).Numbers is var now && now != written)
                origin = now;
            property.Write(target, origin + value);
            written = property.Read(target).Numbers;
        }

        public void RemoveOffset()
        {
            if (!property.IsOffset || written == null)
                return;
            wanted = Vector4.Zero;
            Write();
        }
    }
}
