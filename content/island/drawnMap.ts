/**
 * The island as the player sees it, drawn in letters. Two neighbours in a line are two cells beside each other on the
 * screen; the lines between them hold the cells that touch both.
 */

/** Which place a cell belongs to (a letter of `places`). Capitals lie on the upper plateau, blanks are sea. */
export const LAND = `
                                                         Y
                                                        Y Y
                                                 T     Y Y Y
                                                T T   Y Y Y Y
                                               T T   Y Y Y Y
                                              T T T   Y Y Y Y
                                             T T T T   Y Y Y
                                        S S T T T T T   y y
                       Q Q Q     r r   S S S T T T t     y
                    O Q Q Q Q   r r R S S S S T t t
                   O O Q Q Q Q r r r s S S S s t t t
                  O O Q Q Q Q R r r r s s s s T T
                 O O O Q Q Q Q r r r r s s s S T
                O O O O q q q r r r r s s s s K K
             P P O O O Q q q q r r r r s s s K K K
            P P O O O O Q Q Q q r r r s s S K K K K
           P P P O O o O Q Q Q r r r r i I K K K K K
          P P P o o o o M M M r R R r i i I K k k k K
         P P P P o o o M M M M M H I i i I I K k k k L L
          P P P p O O M M M M M H H I i i I K k k k L L L
         P P P p N O N M m m M H H H I i i i k k k l L L L
          p p p n N N M m m M H H H H I i i i j j j L L L L
           p p n N N N M m m M H H H H i i i j j j l L L L
            p n n N N N m m m H H H H i I i j j j j l L L L
             n n n n n m m m m H H H d D D d j j j j l l l
              n n n n n m m m h H H h D D D j j j j l l l
               n n n n       h h h h d D D d j j j j   l
                n n n         h h h d d D d d j j j
       X         n             h h h d d d d   j j
      X X                         h c d d d     j
     X X X                   b     c c d d
    X X X X               b b b   c c c d d e e
   X X X X             a b b b b c c c c d e e e         W W
    x x x X           a a b b b b c c c c e e e e       W W W
     x x x           a a a b b b c c c c f e e e         W W W
      x x           a a a b b b b c c c f e e e e       W W W W
       x             a a a b b b c c c f f e e e       W W W w W
                    a a a   b b g g g f f f e e         w w w w
                     a a       g G G g f f f e           w w w
                      a         G G G f f f f             w w
                               G G G g f f f               w
                                g G g f f f
                               G g g g f f         U
                                g g g             U U
               Z                 g g             U U U
              Z Z                               U U U U
             Z Z Z                             U U U U
            Z Z Z Z                             u U U U
             Z Z Z Z                             u u u
              Z Z z                               u u
               z z                                 u
                z             V
                             V V
                            V V V
                           V V V V
                          V V V V
                           v V V V
                            v v v
                             v v
                              v
`;

/**
 * What stands on the land: letters and digits as the cell's place explains them, `+` the other cells of a large thing,
 * `@` the middle of the place, where its fog asks for its price.
 */
export const THINGS = `
                                                         .
                                                        s .
                                                 x     s . +
                                                r x   . . . Y
                                               r m   . . @ +
                                              . m k   . . . .
                                             + . k l   . . .
                                        s + C + @ . l   . .
                       . 1 1     b s   k s Y + c . .     .
                    y b + 1 .   . m x l @ + x c . .
                   y t C + 3 v . m . . l . . . . . .
                  1 t u + @ w . . k . . . . . s .
                 1 t x u 3 . w . n k . . . . k .
                v 1 . x . . . . n @ k m + m . c 1
             x x v @ x . . . . x l 1 . G + T x . e
            T x b . . u b t . 2 x l y x + x + f @ y
           . . b . . . u v t 2 . . 1 y d c C + f y e
          + @ c . . . . c x g . s 1 s d . s + . . . s
         G + . c . . . + c d a g + x x . y S x . . . e h
          + t u . b b G + d @ a C + x b . x x . 1 c x e f
         . t u . a g . + . . a . + + b @ . . . 1 s . x f +
          . . . . a 2 . . . x t . c Y y 1 . . s 2 e x @ . Y
           . . d c 3 2 . r . x . c + . . 1 c s 3 t . h . +
            b d . c 3 g . r . b @ 1 . . s s e 3 x f . . t g
             1 1 . . . . b y . b v 1 . S 1 2 e x x f . . .
              1 @ . . . b y g . v 1 . w . 2 . 1 @ . s . .
               . + b g       S . . . . 1 @ . 1 2 . .   g
                C + b         S . . S . 1 . w 1 + .
       T         +             . w S 3 . . w   G +
      T .                         w . 3 . F     +
     r . +                   .     v . . v
    r @ t Y               . 3 .   S v k k . S T
   t . t +             . . . 3 . . . . . k v . S         . .
    . . . .           . . . . . . w @ . . v . . w       . c s
     . . .           . . . . @ 1 w w . . 2 . @ w         r c s
      . c           . @ . 2 . 1 . 1 w . S . + . l       r @ c .
       c             . . . 2 1 . S 1 . w w G + l       . r t . .
                    . h .   . . S 2 + m w c + .         . . . .
                     . h       2 1 b Y m . 1 .           . . .
                      h         1 @ + . @ . 1             t .
                               S 1 3 . . . R               t
                                . 3 . S . .
                               . . . D 2 .         c
                                . . b             c +
               .                 c b             . s Y
              c c                               r s + t
             + c .                             . r @ t
            D + @ .                             . r t c
             + t . .                             . . .
              t . .                               . .
               . .                                 .
                .             t
                             c c
                            t c +
                           t T 1 Y
                          1 T @ +
                           . . . .
                            . . .
                             . .
                              1
`;

/** The first drawn line lies this far above the middle of the map, in half cells; the first column this far right of cell (0, 0). */
export const TOP = 29;
export const LEFT = 50;
